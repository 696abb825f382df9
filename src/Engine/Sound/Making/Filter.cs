namespace Velmorra.Engine.Sound;

enum FilterKind { Low, Band, High }

/// <summary>A state-variable filter whose frequency may move from sample to sample.</summary>
struct Filter(FilterKind kind, float sharpness)
{
    readonly float damping = 1 / sharpness;
    float first, second;
    float slope, scale;

    public void Tune(float hertz)
    {
        slope = MathF.Tan(MathF.PI * Math.Min(hertz, 0.45f * SampleRate.Hertz) / SampleRate.Hertz);
        scale = 1 / (1 + slope * (slope + damping));
    }

    /// <summary>Filters the samples while the filter's frequency glides from one value to the other, in Hz.</summary>
    public void Sweep(Span<float> samples, float from, float to)
    {
        const int Chunk = 32;
        float bend = MathF.Pow(to / from, (float)Chunk / Math.Max(Chunk, samples.Length));
        // A local copy is faster: it stays in the processor's registers.
        var filter = this;
        for (int chunk = 0; chunk < samples.Length; chunk += Chunk, from *= bend)
        {
            filter.Tune(from);
            foreach (ref float sample in samples[chunk..Math.Min(chunk + Chunk, samples.Length)]) sample = filter.Next(sample);
        }
        this = filter;
    }

    public float Next(float input)
    {
        float high = (input - (slope + damping) * first - second) * scale;
        float band = slope * high + first;
        float low = slope * band + second;
        first = slope * high + band;
        second = slope * band + low;
        return kind switch { FilterKind.Low => low, FilterKind.High => high, _ => band * damping };
    }
}
