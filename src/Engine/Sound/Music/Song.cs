using System.Globalization;

namespace Velmorra.Engine.Sound;

/// <summary>A piece of music: parts that play instruments, sections of written bars, and the order of the sections.</summary>
sealed class Song(string name) : Definition(name)
{
    public sealed record Part(string Name, Recipe Instrument)
    {
        /// <summary>How much louder the part is than others, in decibels.</summary>
        public float Volume { get; set; }
        public float Gain => Instrument.Gain * MathF.Pow(10, Volume / 20);
        public float Pan { get; set; }
        public float Room { get; set; }

        /// <summary>Seconds between the notes of a chord, as when a guitar is strummed. 0 plays them together.</summary>
        public float Strum { get; set; }

        /// <summary>The lowest note that the part plays when it follows the chords, in semitones above middle C.</summary>
        public int Lowest { get; set; }

        /// <summary>Whether each note is stopped at the end of its written length, in place of dying away.</summary>
        public bool IsDamped { get; set; }

        /// <summary>Whether the part is played higher when its section is. False for drums, which always keep their pitch.</summary>
        public bool IsPitched { get; set; } = true;
    }

    /// <summary>A section, and by how many semitones it is played higher.</summary>
    public readonly record struct Turn(Section Section, int Shift);

    public Dictionary<string, Part> Parts { get; } = [];
    public Dictionary<string, Section> Sections { get; } = [];

    /// <summary>The sections that are played once, before the loop.</summary>
    public List<Turn> Opening { get; } = [];

    /// <summary>The sections that are played in a loop.</summary>
    public List<Turn> Order { get; } = [];

    public float Tempo { get; private set; } = 100;
    public float SecondsOfBar => Section.BeatsInBar * 60 / Tempo;
    public float Swing { get; private set; }

    /// <summary>How much louder the song is than music usually is, in decibels.</summary>
    public float Volume { get; private set; }

    Section? current;

    public override void Read(string keyword, Words words, SoundBook book)
    {
        switch (keyword)
        {
            case "tempo": Tempo = words.Number("beats a minute", 30, 300); break;
            case "swing": Swing = words.Number("swing", 0, 0.5f); break;
            case "volume":
                float volume = words.Number("volume in decibels", -40, 12);
                if (current != null) current.Volume = volume;
                else Volume = volume;
                break;
            case "part": ReadPart(words, book); break;
            case "section": ReadSection(words); break;
            case "chords": InSection(words).ReadChords(words); break;
            case "open": ReadOrder(words, Opening); break;
            case "play": ReadOrder(words, Order); break;
            default:
                var part = Parts.GetValueOrDefault(keyword) ?? throw words.Error($"'{keyword}' is no part of '{Name}'");
                InSection(words).Read(part, words);
                break;
        }
    }

    Section InSection(Words words) => current ?? throw words.Error("bars need a section above them");

    void ReadSection(Words words)
    {
        string section = words.Next("a section's name");
        int bars = (int)words.Number("bars", 1, 64);
        Sections[section] = current = new Section(bars, words.Skip("like") ? FindSection(words.Next("a section"), words) : null);
    }

    Section FindSection(string section, Words words) => Sections.GetValueOrDefault(section) ?? throw words.Error("no such section stands above this line");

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
                case "from":
                    string note = words.Next("a note");
                    part.Lowest = Pitch.TryParseNote(note, out int lowest) ? lowest : throw words.Error($"'{note}' is no note");
                    break;
                case "strum": part.Strum = words.Seconds("time from string to string"); break;
                case "damped": part.IsDamped = true; break;
                case "drum": part.IsPitched = false; break;
                case "room": part.Room = words.Number("share of room", 0, 1); break;
                case var option: throw words.Error($"a part has no '{option}'");
            }
        }
    }

    /// <summary>Reads names of sections; theme+3 is the theme three semitones higher.</summary>
    void ReadOrder(Words words, List<Turn> order)
    {
        while (!words.AtEnd)
        {
            string word = words.Next("a section");
            int sign = word.IndexOfAny(['+', '-']), shift = 0;
            if (sign > 0 && !int.TryParse(word.AsSpan(sign), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out shift))
                throw words.Error($"'{word[sign..]}' is no number of semitones");
            order.Add(new(FindSection(sign > 0 ? word[..sign] : word, words), shift));
        }
    }

    public override string? Lacks => Order.Count == 0 ? "a 'play' line" : null;
}
