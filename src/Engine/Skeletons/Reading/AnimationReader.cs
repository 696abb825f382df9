/*
 * Turns the animations of a JSON file into timelines for one skeleton. An animation's motions from
 * its poses come first, then its own, and MotionUse splits each into runs. These are gathered by
 * property and by bone or slot index, so a pose and the animation can both move the same part:
 * their runs share one timeline, which adds or multiplies them.
 */
namespace Velmorra.Engine.Skeletons;

/// <summary>
/// Reads the animations of a file. An animation lists the motions of some parts, in full or by name. <c>isGuest</c> is for a
/// file that many figures share: parts that this figure lacks are skipped.
/// </summary>
sealed class AnimationReader(SkeletonData data, SkinReader skins, JsonPlace file, JsonPlace sharedMotions, bool isGuest = false)
{
    /// <summary>
    /// Each animation is read, and its errors thrown, only when the result is enumerated;
    /// enumerating twice reads everything twice.
    /// </summary>
    public IEnumerable<SkeletonAnimation> ReadAll() => file["animations"].Members.Select(animation => Read(animation.Name, animation.Value));

    SkeletonAnimation Read(string name, JsonPlace source)
    {
        var runs = new Dictionary<(Property Property, int Target), List<KeyRun>>();
        var names = new Dictionary<int, string[]>();
        foreach (var (part, motions) in Pose(source).Concat(source.Members))
        {
            // These two are settings, not parts. Since members of a pose pass here too, a pose
            // named inside a pose is not followed.
            if (part is "length" or "pose") continue;
            int bone = Array.FindIndex(data.Bones, b => b.Name == part), slot = data.FindSlot(part);
            if (bone < 0 && isGuest) continue;
            if (bone < 0) throw motions.Error("there is no such part");
            foreach (var motion in motions.OneOrMore)
            {
                var use = MotionUse.Read(motion, Find);
                foreach (var (property, run) in use.Runs())
                {
                    // Only this run is dropped; runs of the same motion that move the bone still
                    // count.
                    if (!property.IsOfBone() && slot < 0 && isGuest) continue;
                    if (!property.IsOfBone() && slot < 0) throw motion.Error("the part has nothing to show");
                    var key = (property, property.IsOfBone() ? bone : slot);
                    if (!runs.TryGetValue(key, out var all)) runs[key] = all = [];
                    all.Add(run);
                }
                if (slot < 0 || use.Shown is not { } shown) continue;
                foreach (string picture in shown) skins.Provide(slot, picture, motion);
                // A timeline holds one array of names, so a second one for the slot is an error,
                // even if the first came from a pose.
                if (!names.TryAdd(slot, shown)) throw motion.Error("what a part shows can only be told once");
            }
        }
        Timeline[] timelines = [.. runs.Select(entry => new Timeline(entry.Key.Property, entry.Key.Target, [.. entry.Value],
            entry.Key.Property == Property.Show ? names[entry.Key.Target] : null))];
        // A looping run counts with one round, any other with its last key: a round of 40 ticks
        // and an end at 90 give 90. Without runs the length is 0. A length in the file wins, even
        // if shorter.
        long length = timelines.SelectMany(t => t.Runs).Select(run => run.Round > 0 ? run.Round : run.End).DefaultIfEmpty().Max();
        return new(name, source["length"].Exists ? Ticks.From(source["length"].Number) : length, timelines);
    }

    /// <summary>
    /// The motions that an animation takes from the file's <c>poses</c>. A pose holds motions that several animations share.
    /// </summary>
    List<(string Name, JsonPlace Value)> Pose(JsonPlace source)
    {
        if (!source["pose"].Exists) return [];
        return [.. source["pose"].OneOrMore.SelectMany(name =>
            file["poses"][name.Text] is { Exists: true } pose ? pose.Members : throw name.Error("there is no such pose"))];
    }

    JsonPlace Find(JsonPlace name)
    {
        // The file's own motion hides a shared one of the same name.
        if (file["motions"][name.Text] is { Exists: true } own) return own;
        return sharedMotions[name.Text] is { Exists: true } shared ? shared : throw name.Error($"there is no motion {name.Text}");
    }
}
