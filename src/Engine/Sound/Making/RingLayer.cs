using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>Something struck: the partials of its material, the higher ones dying sooner.</summary>
sealed class RingLayer : Layer
{
    readonly Material material;
    readonly float hertz;

    public RingLayer(Words words, SoundBook book)
    {
        var name = words.Next("a material");
        material = book.Materials.GetValueOrDefault(name) ?? throw words.Error($"no material '{name}' stands above this line");
        (hertz, _) = words.Glide();
    }

    protected override void Fill(Span<float> samples, float ratio, float decay, SubtractiveRandom random)
    {
        samples.Clear();
        foreach (var partial in material.Partials)
        {
            var pitch = hertz * ratio * partial.Pitch;
            if (pitch < 0.4f * SampleRate.Hertz)
                Add(samples, pitch, partial.Level, DyingFactor(decay, partial.Decay));
        }
    }

    // The layer's own envelope makes the lowest partial die; the others need only the difference.
    static float DyingFactor(float decay, float share) =>
        MathF.Exp(-6.9f * (1 / share - 1) / (Math.Max(decay, 0.001f) * SampleRate.Hertz));

    // A point turning on a shrinking circle: a sine without asking for one each time.
    static void Add(Span<float> samples, float pitch, float level, float factor)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * pitch / SampleRate.Hertz);
        var (turnX, turnY) = ((float)(cos * factor), (float)(sin * factor));
        var (x, y) = (level, 0f);
        foreach (ref var sample in samples)
        {
            sample += y;
            (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
            if (MathF.Abs(x) + MathF.Abs(y) < 1e-5f)
                return;
        }
    }
}
