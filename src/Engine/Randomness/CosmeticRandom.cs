using System.Numerics;

namespace Velmorra.Engine.Randomness;

/// <summary>Random numbers that don't depend on a level's seed: for looks, for rewards, and for the seeds themselves.</summary>
public static class CosmeticRandom
{
    static Random source = Random.Shared;

    static CosmeticRandom() => GameLoop.OnReset(static () => source = Random.Shared);

    /// <summary>Makes all random numbers from now on the same in each run: for pictures that must come out alike.</summary>
    public static void Repeat(int seed) => source = new(seed);

    /// <summary>From min up to, not including, max; min when both are equal. Reversed bounds are swapped.</summary>
    public static int Range(int min, int max)
    {
        if (min > max) (min, max) = (max, min);
        return source.Next(min, max);
    }

    /// <summary>From min to max, both included. Reversed bounds are swapped.</summary>
    public static float Range(float min, float max)
    {
        if (min > max) (min, max) = (max, min);
        float share = source.Next((1 << 24) + 1) / (float)(1 << 24);
        return Math.Clamp(min + (max - min) * share, min, max);
    }

    /// <summary>Evenly spread over the disc of radius 1.</summary>
    public static Vector2 InsideUnitDisc()
    {
        var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
        return MathF.Sqrt(Range(0f, 1f)) * new Vector2(cos, sin);
    }
}
