namespace Velmorra.Engine.Sound;

/// <summary>A piece of music: parts that play instruments, sections of written bars, and the order of the sections.</summary>
sealed class Song(string name) : Definition(name)
{
    public sealed record Part(string Name, Recipe Instrument)
    {
        public float Volume { get; set; }
        public float Pan { get; set; }
        public float Room { get; set; }
    }

    public Dictionary<string, Part> Parts { get; } = [];
    public Dictionary<string, Section> Sections { get; } = [];
    public List<Section> Order { get; } = [];

    public float Tempo { get; private set; } = 100;
    public float Swing { get; private set; }

    /// <summary>Decibels against the usual loudness of music.</summary>
    public float Volume { get; private set; }

    Section? current;

    public override void Read(string keyword, Words words, SoundBook book)
    {
        switch (keyword)
        {
            case "tempo": Tempo = words.Number("beats a minute", 30, 300); break;
            case "swing": Swing = words.Number("swing", 0, 0.5f); break;
            case "volume": Volume = words.Number("volume in decibels", -40, 12); break;
            case "part": ReadPart(words, book); break;
            case "section":
                string section = words.Next("a section's name");
                Sections[section] = current = new Section((int)words.Number("bars", 1, 64));
                break;
            case "play": ReadOrder(words); break;
            default: ReadBars(keyword, words); break;
        }
    }

    void ReadPart(Words words, SoundBook book)
    {
        string name = words.Next("a part's name");
        string instrument = words.Next("an instrument");
        if (!book.Recipes.TryGetValue(instrument, out var recipe))
            throw words.Error($"no sound '{instrument}' stands above this line");
        var part = Parts[name] = new Part(name, recipe);
        while (!words.AtEnd)
        {
            switch (words.Next("an option"))
            {
                case "volume": part.Volume = words.Number("volume in decibels", -60, 12); break;
                case "pan": part.Pan = words.Number("pan", -1, 1); break;
                case "room": part.Room = words.Number("share of room", 0, 1); break;
                case var option: throw words.Error($"a part has no '{option}'");
            }
        }
    }

    void ReadBars(string keyword, Words words)
    {
        if (!Parts.TryGetValue(keyword, out var part)) throw words.Error($"'{keyword}' is no part of '{Name}'");
        if (current is null) throw words.Error("bars need a section above them");
        current.Read(part, words);
    }

    void ReadOrder(Words words)
    {
        while (!words.AtEnd)
            Order.Add(Sections.GetValueOrDefault(words.Next("a section")) ?? throw words.Error("no such section stands above this line"));
    }

    public override string? Lacks => Order.Count == 0 ? "a 'play' line" : null;
}
