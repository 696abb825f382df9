namespace Velmorra.Engine.Sound;

/// <summary>Limits the highest peaks of a sound, so that the rest of it can be louder.</summary>
static class Peaks
{
    const float Highest = 0.5f, StepSeconds = 0.002f;

    /// <summary>
    /// How many steps before and after a peak are turned down with it: together they last longer than half a period of the
    /// lowest tone, so that the gain doesn't follow the wave.
    /// </summary>
    const int Reach = 5;

    /// <summary>
    /// Limits peaks by soft clipping: what exceeds the knee is compressed. This suits struck sounds, which are mostly noise and too short
    /// for the distortion to be heard.
    /// </summary>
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
    /// Limits peaks by lowering the gain around each peak. The gain changes slowly, which doesn't distort the waveform: in played notes,
    /// distortion would be heard as a rasp.
    /// </summary>
    /// <param name="highest">The highest level that a sample has afterwards.</param>
    public static void Soften(Span<float> stereo, float highest = Highest)
    {
        int step = SampleRate.Channels * SampleRate.Frames(StepSeconds), steps = stereo.Length / step + 1;
        Span<float> gains = new float[steps + 4 * Reach];
        gains.Fill(1);
        for (int i = 0; i < steps; i++) gains[i + 2 * Reach] = highest / Math.Max(highest, Height(stereo[(i * step)..Math.Min((i + 1) * step, stereo.Length)]));
        if (!gains.ContainsAnyExcept(1)) return;

        // Takes the lowest gain around each border between two steps, then averages neighbouring borders. The result changes smoothly, and
        // is low enough for every step.
        for (int i = 0; i < gains.Length - 2 * Reach; i++) gains[i] = Least(gains.Slice(i, 2 * Reach));
        for (int i = 0; i <= steps; i++) gains[i] = Average(gains.Slice(i + 1, 2 * Reach - 1));
        Samples.Scale(stereo, gains, step);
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
