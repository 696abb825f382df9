using Velmorra.Engine.Animation;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// What an animation can change. Positions and turns are added to the pose at rest, scales and colours multiply it, and the
/// others replace it.
/// </summary>
enum Property : byte { X, Y, Turn, ScaleX, ScaleY, Alpha, Red, Green, Blue, Glow, Show }

/// <summary>How one property of a bone or slot changes over an animation.</summary>
sealed record Timeline(Property Property, int Target, KeyRun[] Runs, string[]? Names = null)
{
    public float At(long time)
    {
        float value = Runs[0].At(time);
        for (int i = 1; i < Runs.Length; i++)
            if (Property.Adds()) value += Runs[i].At(time);
            else value *= Runs[i].At(time);
        return value;
    }
}

/// <summary>
/// The values of a property at certain times after a start. Before the first time and after the last one, the value stays the
/// same. The round is the length of a loop in ticks, or 0 for no loop.
/// </summary>
sealed class KeyRun(long start, long round, KeyRun.Key[] keys)
{
    public readonly record struct Key(long Time, float Value, Ease Ease);

    public long End => start + keys[^1].Time;
    public long Round => round;

    public float At(long time)
    {
        time -= start;
        if (round > 0) time = (time % round + round) % round;
        if (time <= keys[0].Time) return keys[0].Value;
        int next = 1;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == keys.Length) return keys[^1].Value;
        ref readonly var a = ref keys[next - 1];
        ref readonly var b = ref keys[next];
        return a.Value == b.Value ? a.Value : a.Value + (b.Value - a.Value) * b.Ease.At((time - a.Time) / (float)(b.Time - a.Time));
    }

    /// <summary>The value at a time, for a property that changes in steps; -1 before the first key.</summary>
    public int StepAt(long time)
    {
        time -= start;
        if (round > 0) time = (time % round + round) % round;
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        return next == 0 ? -1 : (int)keys[next - 1].Value;
    }
}

static class Properties
{
    public static bool IsOfBone(this Property property) => property <= Property.ScaleY;
    public static bool Adds(this Property property) => property is <= Property.Turn or Property.Glow;
}
