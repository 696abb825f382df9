/*
 * Fills the buffer with random samples, sweeps a filter over them and scales the result by the
 * force of the stroke.
 */
using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>Filtered noise, for air, dust, paper and brushes. The frequency of the filter may glide.</summary>
sealed class NoiseLayer : Layer
{
    readonly FilterKind kind;
    readonly float from, to;
    float sharpness = 0.8f;

    public NoiseLayer(Words words)
    {
        kind = words.Choice<FilterKind>("the filter");
        (from, to) = words.Glide();
    }

    protected override bool ReadOption(string option, Words words)
    {
        // Other options go to the base class, whose false makes Read report an error.
        if (option != "sharp") return base.ReadOption(option, words);
        sharpness = words.Number("sharpness", 0.3f, 50);
        return true;
    }

    protected override void Fill(Span<float> samples, float ratio, float decay, float force, SubtractiveRandom random)
    {
        foreach (ref float sample in samples) sample = random.NextStray();
        new Filter(kind, sharpness).Sweep(samples, from * ratio, to * ratio);
        // Squaring makes soft strokes much quieter: half the force gives a quarter of the gain.
        float gain = force * force;
        foreach (ref float sample in samples) sample *= gain;
    }
}
