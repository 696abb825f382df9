namespace Velmorra.Engine.Sound;

/// <summary>
/// A sound as layers that are heard together. A timbre is the same, but only for others to build on: sounds that are like
/// it, and music, whose instruments are written on middle C.
/// </summary>
sealed class Recipe : Definition
{
    const float LoudnessOfInstrument = -20;

    readonly Lazy<float> gain;

    public Recipe(string name, bool isHeard) : base(name)
    {
        IsHeard = isHeard;
        gain = new(() => MathF.Pow(10, (LoudnessOfInstrument - Loudness.OfLoudestMoment(SoundMaker.MakeNote(this, new(Seconds: 0.4f), seconds: 1))) / 20));
    }

    public readonly record struct Part(ILayer Layer, float Semitones);

    public List<Part> Parts { get; } = [];
    public bool IsHeard { get; }

    /// <summary>Whether an instrument plays in it.</summary>
    public bool IsPlayed => Parts.Any(part => part.Layer is Phrase);

    /// <summary>Decibels against the usual loudness of an effect.</summary>
    public float Volume { get; private set; }
    public float RoomMix { get; private set; }
    public float RoomSeconds { get; private set; }
    public Climb Climb { get; private set; }

    /// <summary>What it is built of lets little through above this, whatever is played; in Hz.</summary>
    public float Body { get; private set; }

    /// <summary>A tune of its own: the music all but stops for it.</summary>
    public bool IsAlone { get; private set; }

    /// <summary>Nobody may miss it: other effects make room for it.</summary>
    public bool IsFirst { get; private set; }

    /// <summary>As an instrument: the gain that makes it as loud as any other.</summary>
    public float Gain => gain.Value;

    /// <summary>How often it is struck anew, so that it isn't the same each time.</summary>
    public int Takes { get; private set; } = 1;

    /// <summary>By how many semitones a start is higher or lower than the last one: a hair, where somebody hears a note.</summary>
    public float Stray { get; private set; } = 0.1f;

    public override void Read(string keyword, Words words, SoundBook book)
    {
        switch (keyword)
        {
            case "volume":
                Volume = words.Number("volume in decibels", -40, 12);
                break;
            case "room":
                RoomMix = words.Number("share of room", 0, 1);
                RoomSeconds = words.Seconds("room");
                break;
            case "body":
                Body = words.Number("Hz", 100, 20000);
                break;
            case "climb":
                Climb = Climb.Read(words);
                break;
            case "takes":
                Takes = (int)words.Number("takes", 1, 8);
                break;
            case "stray":
                Stray = words.Number("semitones", 0, 12);
                break;
            case "alone":
                IsAlone = IsFirst = true;
                break;
            case "first":
                IsFirst = true;
                break;
            case "like":
                Copy(words, book);
                break;
            case "phrase":
                Parts.Add(new Part(new Phrase(words, book), 0));
                break;
            default:
                Parts.Add(new Part(Layer.Read(keyword, words, book), 0));
                break;
        }
    }

    void Copy(Words words, SoundBook book)
    {
        string other = words.Next("a sound");
        if (!book.Recipes.TryGetValue(other, out var recipe) || recipe == this)
            throw words.Error($"no sound '{other}' stands above this line");
        float semitones = words.AtEnd ? 0 : words.Number("semitones", -48, 48);
        foreach (var part in recipe.Parts) Parts.Add(part with { Semitones = part.Semitones + semitones });
        (Volume, RoomMix, RoomSeconds, Body) = (recipe.Volume, recipe.RoomMix, recipe.RoomSeconds, recipe.Body);
    }

    public override string? Lacks => Parts.Count == 0 ? "a layer" : null;
}
