namespace Velmorra.Engine.Sound;

/// <summary>Keeps a few high peaks from holding a whole sound down.</summary>
static class Peaks
{
    const float Highest = 0.5f, StepSeconds = 0.002f;

    /// <summary>Steps to each side of a peak; within both lies half of the lowest wave.</summary>
    const int Reach = 5;

    /// <summary>Bends what is above the knee: right for a blow, which is mostly noise and over before the ear follows.</summary>
    public static void Bend(Span<float> stereo)
    {
        const float Knee = 0.25f, Room = Highest - Knee;
        if (Height(stereo) <= Highest) return;
        foreach (ref float sample in stereo)
        {
            float over = MathF.Abs(sample) - Knee;
            if (over > 0) sample = MathF.CopySign(Knee + Room * MathF.Tanh(over / Room), sample);
        }
    }

    /// <summary>
    /// Turns the sound down around each peak, from a little before it until a little after. So slow a hand bends no wave, which would
    /// be heard as a rasp in what is played.
    /// </summary>
    /// <param name="highest">What is left of the highest peak.</param>
    public static void Soften(Span<float> stereo, float highest = Highest)
    {
        int step = SampleRate.Channels * SampleRate.Frames(StepSeconds), steps = stereo.Length / step + 1;
        Span<float> gains = new float[steps + 4 * Reach];
        gains.Fill(1);
        for (int i = 0; i < steps; i++) gains[i + 2 * Reach] = highest / Math.Max(highest, Height(stereo[(i * step)..Math.Min((i + 1) * step, stereo.Length)]));
        if (!gains.ContainsAnyExcept(1)) return;

        // The least around each border between two steps, then the average of such neighbours: no step gets more than it can bear.
        for (int i = 0; i < gains.Length - 2 * Reach; i++) gains[i] = Least(gains.Slice(i, 2 * Reach));
        for (int i = 0; i <= steps; i++) gains[i] = Average(gains.Slice(i + 1, 2 * Reach - 1));
        for (int i = 0; i < steps; i++)
        {
            float gain = gains[i], change = (gains[i + 1] - gain) / step;
            foreach (ref float sample in stereo[(i * step)..Math.Min((i + 1) * step, stereo.Length)]) sample *= gain += change;
        }
    }

    static float Height(ReadOnlySpan<float> samples)
    {
        float height = 0;
        foreach (float sample in samples) height = Math.Max(height, MathF.Abs(sample));
        return height;
    }

    static float Least(ReadOnlySpan<float> gains)
    {
        float least = 1;
        foreach (float gain in gains) least = Math.Min(least, gain);
        return least;
    }

    static float Average(ReadOnlySpan<float> gains)
    {
        float sum = 0;
        foreach (float gain in gains) sum += gain;
        return sum / gains.Length;
    }
}
