namespace Velmorra.Engine.Sound;

/// <summary>The last hand on a piece of music.</summary>
static class Master
{
    /// <summary>Lifts what lies above the voices: bells, plucks and brushes.</summary>
    public static void AddAir(Span<float> stereo)
    {
        const float Border = 3500, Follow = MathF.Tau * Border / SampleRate.Hertz / (1 + MathF.Tau * Border / SampleRate.Hertz), Lift = 0.6f;
        float left = 0, right = 0;
        for (int i = 0; i < stereo.Length; i += SampleRate.Channels)
        {
            left += Follow * (stereo[i] - left);
            right += Follow * (stereo[i + 1] - right);
            stereo[i] += Lift * (stereo[i] - left);
            stereo[i + 1] += Lift * (stereo[i + 1] - right);
        }
    }

    /// <summary>Brings quiet sections nearer to loud ones, so that all are heard over a game; phrases keep their swell.</summary>
    /// <param name="end">The sample at which the music has come round: it begins as loud as it ends.</param>
    public static void Even(Span<float> stereo, int end)
    {
        const float Strength = 0.65f, Most = 2.2f, Block = 0.1f, Memory = 5, Quietest = 0.001f;
        int block = SampleRate.Channels * SampleRate.Frames(Block);
        float usual = Power(stereo), power = usual, gain = 1;
        for (int i = 0; i < end; i += block) power += (Power(stereo[i..Math.Min(i + block, end)]) - power) * Block / Memory;
        for (int i = 0; i < stereo.Length; i += block)
        {
            var part = stereo[i..Math.Min(i + block, stereo.Length)];
            power += (Power(part) - power) * Block / Memory;
            float wanted = Math.Clamp(MathF.Pow(usual / (power + Quietest * usual), Strength / 2), 1 / Most, Most);
            if (i == 0) gain = wanted;
            float step = (wanted - gain) / part.Length;
            foreach (ref float sample in part) sample *= gain += step;
        }
    }

    static float Power(ReadOnlySpan<float> stereo)
    {
        double sum = 0;
        foreach (float sample in stereo) sum += sample * sample;
        return (float)(sum / Math.Max(1, stereo.Length));
    }
}
