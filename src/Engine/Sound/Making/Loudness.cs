namespace Velmorra.Engine.Sound;

/// <summary>How loud something seems to a listener, who hears little bass and much treble (the K weighting).</summary>
static class Loudness
{
    const float Window = 0.2f;

    /// <summary>Scales the samples until their loudest moment, or their average, has the wanted loudness.</summary>
    public static void Set(Span<float> stereo, float decibels, bool average = false)
    {
        float power = Power(stereo, average);
        if (power <= 0) return;
        float gain = MathF.Pow(10, decibels / 20) / MathF.Sqrt(power);
        foreach (ref float sample in stereo) sample *= gain;
    }

    /// <summary>The average loudness, in decibels.</summary>
    public static float Of(ReadOnlySpan<float> stereo) => 10 * MathF.Log10(Power(stereo, average: true) + 1e-12f);

    /// <summary>Loudness of the loudest fifth of a second, in decibels.</summary>
    public static float OfLoudestMoment(ReadOnlySpan<float> stereo) => 10 * MathF.Log10(Power(stereo, average: false) + 1e-12f);

    static float Power(ReadOnlySpan<float> stereo, bool average)
    {
        const int HopsInWindow = 4;
        int hop = SampleRate.Channels * SampleRate.Frames(Window) / HopsInWindow;
        var hops = new float[stereo.Length / hop + 1];
        Ear left = new(), right = new();
        for (int i = 0; i < hops.Length; i++)
        {
            float power = 0f;
            var part = stereo[(i * hop)..Math.Min((i + 1) * hop, stereo.Length)];
            for (int at = 1; at < part.Length; at += SampleRate.Channels)
                power += left.Power(part[at - 1]) + right.Power(part[at]);
            hops[i] = power / hop * SampleRate.Channels;
        }
        if (average) return hops.Average();

        float loudest = 0f;
        for (int i = 0; i < hops.Length; i++) loudest = Math.Max(loudest, hops.Skip(i).Take(HopsInWindow).Sum());
        return loudest / HopsInWindow;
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
