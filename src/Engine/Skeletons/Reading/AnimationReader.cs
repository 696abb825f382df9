namespace Velmorra.Engine.Skeletons;

/// <summary>Reads animations: for each part the motions it makes, named ones or its own.</summary>
sealed class AnimationReader(SkeletonData data, SkinReader skins, JsonPlace ownMotions, JsonPlace sharedMotions)
{
    public SkeletonAnimation Read(string name, JsonPlace source)
    {
        var runs = new Dictionary<(Property Property, int Target), List<KeyRun>>();
        var names = new Dictionary<int, string[]>();
        foreach (var (part, motions) in source.Members)
        {
            if (part == "length") continue;
            int bone = Array.FindIndex(data.Bones, b => b.Name == part), slot = data.FindSlot(part);
            if (bone < 0) throw motions.Error("there is no such part");
            foreach (var motion in motions.OneOrMore)
            {
                var use = MotionUse.Read(motion, Find);
                foreach (var (property, run) in use.Runs())
                {
                    if (!property.IsOfBone() && slot < 0) throw motion.Error("the part has nothing to show");
                    var key = (property, property.IsOfBone() ? bone : slot);
                    if (!runs.TryGetValue(key, out var all)) runs[key] = all = [];
                    all.Add(run);
                }
                if (use.Shown is not { } shown) continue;
                foreach (string picture in shown) skins.Provide(slot, picture, motion);
                if (!names.TryAdd(slot, shown)) throw motion.Error("what a part shows can only be told once");
            }
        }
        Timeline[] timelines = [.. runs.Select(entry => new Timeline(entry.Key.Property, entry.Key.Target, [.. entry.Value],
            entry.Key.Property == Property.Show ? names[entry.Key.Target] : null))];
        long length = timelines.SelectMany(t => t.Runs).Select(run => run.Round > 0 ? run.Round : run.End).DefaultIfEmpty().Max();
        return new(name, source["length"].Exists ? Ticks.From(source["length"].Number) : length, timelines);
    }

    JsonPlace Find(JsonPlace name)
    {
        if (ownMotions[name.Text] is { Exists: true } own) return own;
        return sharedMotions[name.Text] is { Exists: true } shared ? shared : throw name.Error($"there is no motion {name.Text}");
    }
}
