namespace Velmorra.Engine.Sound;

/// <summary>How a struck thing rings: its partials, each against the lowest one.</summary>
sealed class Material(string name) : Definition(name)
{
    public readonly record struct Partial(float Pitch, float Level, float Decay);

    public List<Partial> Partials { get; } = [];

    public override void Read(string keyword, Words words, SoundBook book)
    {
        if (keyword != "partial")
            throw words.Error($"a material has no '{keyword}', only partials");
        Partials.Add(new Partial(words.Number("pitch", 0.1f, 40), words.Number("level", 0, 4), words.Number("decay", 0.01f, 1)));
    }

    public override string? Lacks => Partials.Count == 0 ? "a partial" : null;
}
