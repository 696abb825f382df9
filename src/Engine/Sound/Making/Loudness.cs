namespace Velmorra.Engine.Sound;

/// <summary>How loud something seems to a listener, who hears little bass and much treble (the K weighting).</summary>
static class Loudness
{
    /// <summary>How many samples lie between one moment and the next.</summary>
    public static readonly int Hop = SampleRate.Channels * SampleRate.Frames(0.05f);

    /// <summary>Scales the samples until their loudest moment has the wanted loudness.</summary>
    public static void Set(Span<float> stereo, float decibels)
    {
        float power = PowerOfMoments(stereo).Max();
        if (power <= 0) return;
        float gain = MathF.Pow(10, decibels / 20) / MathF.Sqrt(power);
        foreach (ref float sample in stereo) sample *= gain;
    }

    /// <summary>The average loudness, in decibels.</summary>
    public static float Of(ReadOnlySpan<float> stereo) => 10 * MathF.Log10(PowerOfHops(stereo).Average() + 1e-12f);

    /// <summary>Loudness of the loudest fifth of a second, in decibels.</summary>
    public static float OfLoudestMoment(ReadOnlySpan<float> stereo) => 10 * MathF.Log10(PowerOfMoments(stereo).Max() + 1e-12f);

    /// <summary>The power of each moment: the first has its middle where the samples start, the next one <see cref="Hop"/> samples later.</summary>
    /// <param name="length">How long a moment lasts, as a number of hops.</param>
    public static float[] PowerOfMoments(ReadOnlySpan<float> stereo, int length = 4)
    {
        float[] hops = PowerOfHops(stereo);
        return [.. hops.Select((_, i) => hops[Math.Max(0, i - length / 2)..Math.Min(i + length / 2, hops.Length)].Sum() / length)];
    }

    static float[] PowerOfHops(ReadOnlySpan<float> stereo)
    {
        var hops = new float[stereo.Length / Hop + 1];
        Ear left = new(), right = new();
        for (int i = 0; i < hops.Length; i++)
        {
            float power = 0f;
            var part = stereo[(i * Hop)..Math.Min((i + 1) * Hop, stereo.Length)];
            for (int at = 1; at < part.Length; at += SampleRate.Channels)
                power += left.Power(part[at - 1]) + right.Power(part[at]);
            hops[i] = power / Hop * SampleRate.Channels;
        }
        return hops;
    }

    struct Ear
    {
        float a1, a2, b1, b2;

        public float Power(float input)
        {
            float a = input + 1.69065929f * a1 - 0.73248077f * a2;
            float bright = 1.53512486f * a - 2.69169619f * a1 + 1.19839281f * a2;
            (a2, a1) = (a1, a);
            float b = bright + 1.99004745f * b1 - 0.99007225f * b2;
            float heard = b - 2 * b1 + b2;
            (b2, b1) = (b1, b);
            return heard * heard;
        }
    }
}
