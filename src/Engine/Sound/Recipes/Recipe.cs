namespace Velmorra.Engine.Sound;

/// <summary>
/// The description of a sound: layers that are heard together. A timbre is a recipe that is never played by itself: other sounds are
/// built on it, and so are the instruments of music, which are written on middle C.
/// </summary>
sealed class Recipe : Definition
{
    const float LoudnessOfInstrument = -20;

    readonly Lazy<float> gain;

    public Recipe(string name, bool isHeard) : base(name)
    {
        IsHeard = isHeard;
        gain = new(() =>
        {
            using var note = SoundMaker.MakeNote(this, new(Seconds: 0.4f), seconds: 1);
            return MathF.Pow(10, (LoudnessOfInstrument - Loudness.OfLoudestMoment(note.Stereo)) / 20);
        });
    }

    public readonly record struct Part(ILayer Layer, float Semitones);

    public List<Part> Parts { get; } = [];
    public bool IsHeard { get; }

    public bool HasPhrase => Parts.Any(part => part.Layer is Phrase);

    /// <summary>How much louder the sound is than effects usually are, in decibels.</summary>
    public float Volume { get; private set; }
    public float RoomMix { get; private set; }
    public float RoomSeconds { get; private set; }
    public Climb Climb { get; private set; }

    /// <summary>
    /// Frequencies above this, in Hz, are mostly filtered out, whatever note is played, as by the wooden body of an instrument. 0 for no
    /// filter.
    /// </summary>
    public float Body { get; private set; }

    /// <summary>
    /// Whether the music almost falls silent while the effect is heard, and new music waits for its end. This is for effects that are tunes
    /// themselves.
    /// </summary>
    public bool IsAlone { get; private set; }

    /// <summary>Whether other effects are turned down while this one is heard, because nobody may miss it.</summary>
    public bool IsFirst { get; private set; }

    /// <summary>The gain that makes the sound as loud as other instruments when it plays in music.</summary>
    public float Gain => gain.Value;

    /// <summary>How many takes are made, which differ a little, so that the effect varies when repeated.</summary>
    public int Takes { get; private set; } = 1;

    /// <summary>
    /// How far the pitch varies at random from start to start, in semitones. By default so little that notes stay in tune.
    /// </summary>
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
