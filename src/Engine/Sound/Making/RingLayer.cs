using System.Runtime.Intrinsics;
using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>
/// The sound of something struck: the noise of the blow, and the partials (overtones) of its material, the higher ones
/// dying away sooner. How loud the partials above the first are varies from stroke to stroke.
/// </summary>
sealed class RingLayer : Layer
{
    /// <summary>How much the level of a partial above the first varies from stroke to stroke, as a share of that level.</summary>
    const float Stray = 0.3f;

    readonly Material material;
    readonly float hertz;

    public RingLayer(Words words, SoundBook book)
    {
        string name = words.Next("a material");
        material = book.Materials.GetValueOrDefault(name) ?? throw words.Error($"no material '{name}' stands above this line");
        (hertz, _) = words.Glide();
    }

    /// <summary>
    /// Each partial is a point that moves round a shrinking circle; its height is a fading sine wave, without computing a sine for each
    /// sample. The lanes of a vector move the points of all partials at once.
    /// </summary>
    protected override void Fill(Span<float> samples, float ratio, float decay, float force, SubtractiveRandom random)
    {
        Span<float> start = stackalloc float[Material.MostPartials];
        Span<float> turnX = stackalloc float[Material.MostPartials];
        Span<float> turnY = stackalloc float[Material.MostPartials];
        for (int i = 0; i < material.Partials.Count; i++)
        {
            var partial = material.Partials[i];
            float pitch = hertz * ratio * partial.Pitch;
            if (pitch > 0.4f * SampleRate.Hertz) continue;
            start[i] = i == 0 ? partial.Level : partial.Level * force * (1 + Stray * random.NextStray());
            float factor = DyingFactor(decay, partial.Decay);
            var (sin, cos) = MathF.SinCos(MathF.Tau * pitch / SampleRate.Hertz);
            (turnX[i], turnY[i]) = (cos * factor, sin * factor);
        }
        Turn(samples, Vector256.Create<float>(start), Vector256.Create<float>(turnX), Vector256.Create<float>(turnY));
        if (material.Knock.Level > 0) AddKnock(samples, force, random);
    }

    /// <summary>Adds the noise of the blow. It is the same at any pitch, since it comes from the mallet.</summary>
    void AddKnock(Span<float> samples, float force, SubtractiveRandom random)
    {
        const float Silence = 0.001f;
        var (hertz, loudness, seconds) = material.Knock;
        var filter = new Filter(FilterKind.Band, 0.7f);
        filter.Tune(hertz * (0.9f + 0.2f * (float)random.NextDouble()));
        float factor = MathF.Pow(Silence, 1 / (seconds * SampleRate.Hertz));
        float gain = loudness * force * force;
        foreach (ref float sample in samples[..Math.Min(samples.Length, SampleRate.Frames(seconds))])
        {
            sample += gain * filter.Next(random.NextStray());
            gain *= factor;
        }
    }

    /// <summary>
    /// The factor for each sample by which a partial fades sooner than the lowest one. The lowest one only follows the layer's envelope.
    /// </summary>
    static float DyingFactor(float decay, float share) =>
        MathF.Exp(-6.9f * (1 / share - 1) / (Math.Max(decay, 0.001f) * SampleRate.Hertz));

    /// <summary>
    /// Writes the sum of all partials. Two sets of points take turns, one sample apart, so that the processor can compute both at once.
    /// </summary>
    static void Turn(Span<float> samples, Vector256<float> x, Vector256<float> turnX, Vector256<float> turnY)
    {
        var (y, laterX, laterY) = (Vector256<float>.Zero, x * turnX, x * turnY);
        (turnX, turnY) = (turnX * turnX - turnY * turnY, 2 * turnX * turnY);
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = Vector256.Sum(y);
            (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
            if (++i == samples.Length) break;
            samples[i] = Vector256.Sum(laterY);
            (laterX, laterY) = (laterX * turnX - laterY * turnY, laterX * turnY + laterY * turnX);
        }
    }
}
