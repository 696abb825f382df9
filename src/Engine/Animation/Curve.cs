namespace Velmorra.Engine.Animation;

/// <summary>A value at a time. Without tangents (slopes in value per time) the curve runs smoothly through it.</summary>
public readonly record struct CurveKey(float Time, float Value, float? InTangent = null, float? OutTangent = null)
{
    public static implicit operator CurveKey((float Time, float Value) key) => new(key.Time, key.Value);
}

/// <summary>A line through keys in order of time, level before the first and after the last.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public int Count => keys.Length;

    /// <summary>A key can be changed at any time; its time must stay between its neighbours'.</summary>
    public CurveKey this[int index] { get => keys[index]; set => keys[index] = value; }

    public Curve Copy() => new([.. keys]);

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        int next = 1;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == keys.Length) return keys[^1].Value;

        ref readonly var a = ref keys[next - 1];
        ref readonly var b = ref keys[next];
        float length = b.Time - a.Time, t = (time - a.Time) / length, t2 = t * t, t3 = t2 * t;
        float leave = (a.OutTangent ?? Slope(next - 1)) * length, arrive = (b.InTangent ?? Slope(next)) * length;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * leave + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * arrive;
    }

    /// <summary>
    /// The slope at a key without tangents: level at peaks and valleys, so that the curve never leaves the range of its
    /// keys, else between the slopes on both sides.
    /// </summary>
    float Slope(int index)
    {
        if (keys.Length < 2) return 0;
        if (index == 0) return Rise(0);
        if (index == keys.Length - 1) return Rise(index - 1);
        float before = Rise(index - 1), after = Rise(index);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Rise(int index) => (keys[index + 1].Value - keys[index].Value) / (keys[index + 1].Time - keys[index].Time);
}
