namespace Velmorra.Engine.Randomness;

/// <summary>
/// A seeded generator that draws the same numbers on every device: each is the difference of two earlier ones, 55 and
/// 24 draws back. Whole-number arithmetic only, so nothing depends on the processor.
/// </summary>
public sealed class SubtractiveRandom
{
    const int Modulus = int.MaxValue;
    const int LongLag = 55;
    const int ShortLag = 24;

    readonly int[] history = new int[LongLag];
    int oldest;

    public SubtractiveRandom(int seed)
    {
        ulong state = (ulong)(uint)seed;
        for (int i = 0; i < LongLag; i++) history[i] = (int)(Scatter(ref state) % Modulus);
    }

    /// <summary>0 to 2147483646.</summary>
    public int Next()
    {
        int shorter = oldest + LongLag - ShortLag;
        if (shorter >= LongLag) shorter -= LongLag;
        int value = history[oldest] - history[shorter];
        if (value < 0) value += Modulus;
        history[oldest] = value;
        if (++oldest == LongLag) oldest = 0;
        return value;
    }

    /// <summary>0 up to, not including, <paramref name="max"/>; 0 when that is 0.</summary>
    public int Next(int max) => Next(0, max);

    /// <summary>From <paramref name="min"/> up to, not including, <paramref name="max"/>; min when both are equal.</summary>
    public int Next(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        long range = (long)max - min;
        return (int)(min + (range <= Modulus ? Next() * range / Modulus : NextWide() % range));
    }

    /// <summary>0 up to, not including, 1.</summary>
    public double NextDouble() => Next() * (1.0 / Modulus);

    /// <summary>A random deviation to either side: from -1 to 1.</summary>
    public float NextStray() => 2 * (float)NextDouble() - 1;

    long NextWide() => (long)Next() << 31 | (uint)Next();

    /// <summary>
    /// Scrambles a seed. Without this, neighbouring seeds (level 1, level 2 ...) would give similar numbers at the start.
    /// </summary>
    static ulong Scatter(ref ulong state)
    {
        state += 0x9E3779B97F4A7C15;
        ulong z = state;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
