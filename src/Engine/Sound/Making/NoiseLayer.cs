using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>Air, dust, paper, brushes: noise through a filter that may sweep.</summary>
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
        if (option != "sharp") return base.ReadOption(option, words);
        sharpness = words.Number("sharpness", 0.3f, 50);
        return true;
    }

    protected override void Fill(Span<float> samples, float ratio, float decay, SubtractiveRandom random)
    {
        const int Chunk = 32;
        var filter = new Filter(kind, sharpness);
        float hertz = from * ratio;
        float bend = MathF.Pow(to / from, (float)Chunk / Math.Max(Chunk, samples.Length));
        for (int chunk = 0; chunk < samples.Length; chunk += Chunk, hertz *= bend)
        {
            filter.Tune(hertz);
            foreach (ref float sample in samples[chunk..Math.Min(chunk + Chunk, samples.Length)])
                sample = filter.Next((float)random.NextDouble() * 2 - 1);
        }
    }
}
