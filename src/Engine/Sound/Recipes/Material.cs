namespace Velmorra.Engine.Sound;

/// <summary>
/// How a material sounds when it is struck: its partials (overtones), relative to the lowest one, and the noise of the blow.
/// </summary>
sealed class Material(string name) : Definition(name)
{
    public readonly record struct Partial(float Pitch, float Level, float Decay);

    public const int MostPartials = 8;

    public List<Partial> Partials { get; } = [];
    public (float Hertz, float Level, float Seconds) Knock { get; private set; }

    public override void Read(string keyword, Words words, SoundBook book)
    {
        if (keyword == "knock")
        {
            Knock = (words.Number("the middle of the noise in Hz", 50, 16000), words.Number("level", 0, 10), words.Seconds("decay"));
            return;
        }
        if (keyword != "partial") throw words.Error($"a material has no '{keyword}', only partials and a knock");
        if (Partials.Count == MostPartials) throw words.Error($"a material has at most {MostPartials} partials");
        Partials.Add(new Partial(words.Number("pitch", 0.1f, 40), words.Number("level", 0, 4), words.Number("decay", 0.08f, 1)));
    }

    public override string? Lacks => Partials.Count == 0 ? "a partial" : null;
}
