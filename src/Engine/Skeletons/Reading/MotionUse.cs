/*
 * Turns one JSON description of a motion into key runs, one for each property it animates. Read
 * checks which members are allowed and settles where the keys stand, the constructor works out
 * length and stretch, and Runs then builds each KeyRun on demand, with its times in ticks. The
 * order of the keys is therefore checked only while Runs is enumerated, not in Read.
 */
using Velmorra.Engine.Animation;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// One motion of a part in an animation: either keys that the animation lists itself, or a named motion. Both can begin
/// later, move more or less, and take longer or shorter.
/// </summary>
sealed class MotionUse
{
    static readonly string[] channels = ["x", "y", "turn", "scale", "scaleX", "scaleY", "alpha", "glow", "tint", "show"];
    static readonly string[] settings = ["at", "by", "over", "phase"];

    readonly JsonPlace motion;
    readonly float start, strength, stretch, phase;

    MotionUse(JsonPlace motion, JsonPlace use)
    {
        this.motion = motion;
        start = use["at"].Or(0);
        strength = use["by"].Or(1);
        phase = use["phase"].Or(0);
        // Without "loop", the length is the time of the latest key in any channel, or 0 if there
        // are no keys. Keys reads the motion field, which must be set before this.
        Length = motion["loop"].Exists ? motion["loop"].Number
            : channels.SelectMany(channel => Keys(channel)).Select(key => key.List[0].Number).DefaultIfEmpty().Max();
        // Makes the motion take "over" instead of its own length: with a length of 2 and "over" 4,
        // the stretch is 2 and a key at 0.5 lands at 1. A length of 0 can't be divided by, so the
        // stretch stays 1.
        stretch = use["over"].Exists && Length > 0 ? use["over"].Number / Length : 1;
        if (motion["show"].Exists) Shown = [.. Keys("show").Select(key => key.List[1].Text)];
    }

    float Length { get; }

    /// <summary>The names of the pictures that the part shows one after the other. Null if the motion doesn't change the picture.</summary>
    public string[]? Shown { get; }

    public static MotionUse Read(JsonPlace use, Func<JsonPlace, JsonPlace> find)
    {
        // Here the same object holds both keys and settings, so it serves as motion and as use.
        // Beside "do", neither channels nor "loop" are allowed, since they belong to the named
        // motion.
        if (!use.IsText && !use["do"].Exists)
        {
            use.Allow([.. channels, .. settings, "loop"]);
            return new(use, use);
        }
        if (!use.IsText) use.Allow([.. settings, "do"]);
        var motion = find(use.IsText ? use : use["do"]);
        motion.Allow([.. channels, "loop"]);
        return new(motion, use);
    }

    public IEnumerable<(Property Property, KeyRun Run)> Runs()
    {
        foreach (string channel in channels)
        {
            if (!motion[channel].Exists) continue;
            foreach (var property in Of(channel)) yield return (property, Run(property, Keys(channel)));
        }
    }

    KeyRun Run(Property property, List<JsonPlace> keys)
    {
        if (keys.Count == 0) throw motion.Error("a list of keys is empty");
        // Equal neighbouring times pass; only a step back in time is refused.
        for (int i = 1; i < keys.Count; i++)
            if (keys[i].List[0].Number < keys[i - 1].List[0].Number) throw keys[i].Error("keys should stand in order of time");
        long round = motion["loop"].Exists ? Ticks.From(Length * stretch) : 0;
        // The phase moves the start back by a share of the stretched length: start 1, phase 0.25,
        // length 2 and stretch 2 begin at 1 - 0.25 * 2 * 2 = 0.
        return new(Ticks.From(start - phase * Length * stretch), round, [.. keys.Select((key, index) => Key(property, key, index))]);
    }

    KeyRun.Key Key(Property property, JsonPlace source, int index)
    {
        var key = source.List;
        if (key.Count is < 2 or > 3) throw source.Error("here should be a time, a value and perhaps an ease");
        var ease = Ease.InOutSine;
        if (key.Count == 3 && !Enum.TryParse(key[2].Text, out ease)) throw key[2].Error("unknown ease");
        // Show stores the index of the key, which fits Shown because both follow the order of the
        // keys. Colours ignore the strength. Factors are scaled around 1, so that strength 0
        // changes nothing: a key of 1.2 at strength 0.5 gives 1 + 0.2 * 0.5 = 1.1.
        float value = property switch
        {
            Property.Show => index,
            Property.Red or Property.Green or Property.Blue => Part(property, key[1]),
            _ when property.Adds() => key[1].Number * strength,
            _ => 1 + (key[1].Number - 1) * strength,
        };
        return new(Ticks.From(key[0].Number * stretch), value, ease);
    }

    static float Part(Property property, JsonPlace source)
    {
        var color = source.Color;
        return property switch { Property.Red => color.R, Property.Green => color.G, _ => color.B };
    }

    List<JsonPlace> Keys(string channel) => motion[channel].Exists ? motion[channel].List : [];

    static Property[] Of(string channel) => channel switch
    {
        "x" => [Property.X],
        "y" => [Property.Y],
        "turn" => [Property.Turn],
        "scale" => [Property.ScaleX, Property.ScaleY],
        "scaleX" => [Property.ScaleX],
        "scaleY" => [Property.ScaleY],
        "alpha" => [Property.Alpha],
        "glow" => [Property.Glow],
        "tint" => [Property.Red, Property.Green, Property.Blue],
        _ => [Property.Show],
    };
}
