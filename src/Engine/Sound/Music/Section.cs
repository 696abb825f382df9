namespace Velmorra.Engine.Sound;

/// <summary>Some bars of music. A part that is written for fewer bars repeats them to the section's end.</summary>
sealed class Section(int bars)
{
    public const int BeatsInBar = 4;

    /// <summary>Semitones above middle C, or a sign for a note of the chord that stands there.</summary>
    public readonly record struct Tone(int Pitch, char Sign = default);

    /// <param name="Beat">From the start of the written bars.</param>
    public sealed record Note(float Beat, Tone[] Tones, float Strength)
    {
        public float Beats { get; set; }
    }

    public sealed class Line
    {
        public List<Note> Notes { get; } = [];
        public int Bars { get; set; }
    }

    readonly List<(float Beat, Chord Chord)> chords = [];
    int barsWithChords;

    public int Bars => bars;
    public Dictionary<Song.Part, Line> Lines { get; } = [];

    /// <summary>What stands there; the last one goes on.</summary>
    public Chord? ChordAt(float beat) => chords.FindLast(entry => entry.Beat <= beat % Math.Max(1, barsWithChords * BeatsInBar)).Chord;

    /// <summary>A note of a chord that is held into the next chord moves on with it.</summary>
    public IEnumerable<(float Beat, Note Note)> FollowChords(float beat, Note note)
    {
        float end = beat + note.Beats;
        while (note.Tones[0].Sign != default && ChangeAfter(beat) is var change && change < end - 0.01f)
        {
            yield return (beat, note with { Beats = change - beat });
            beat = change;
        }
        yield return (beat, note with { Beats = end - beat });
    }

    float ChangeAfter(float beat)
    {
        int round = barsWithChords * BeatsInBar;
        float place = beat % round;
        foreach (var (change, _) in chords)
            if (change > place) return beat - place + change;
        return beat - place + round;
    }

    /// <summary>
    /// Reads | bar | bar |, where the signs of a bar share it evenly: a note C4, a chord C4+E4, x and o for a loud and a quiet
    /// stroke, - to hold on, a dot for silence, and 1 3 5 7 8 or a b c for notes of the bar's own chord. A second line of a part
    /// goes on where the first ended.
    /// </summary>
    public void Read(Song.Part part, Words words)
    {
        if (!Lines.TryGetValue(part, out var line)) Lines[part] = line = new Line();
        foreach (var signs in ReadBars(words, word => (word, word is "x" or "o" or "-" or "." ? [new(0)] : ReadTones(word, words)))) AddBar(line, signs);
        if (line.Bars > bars) throw words.Error($"the section has {bars} bars, '{part.Name}' plays {line.Bars}");
    }

    public void ReadChords(Words words)
    {
        foreach (var signs in ReadBars(words, word => word == "-" ? null : Chord.Read(word) ?? throw words.Error($"'{word}' is no chord")))
        {
            for (int i = 0; i < signs.Count; i++)
                if (signs[i] is { } chord) chords.Add((barsWithChords * BeatsInBar + i * (float)BeatsInBar / signs.Count, chord));
            barsWithChords++;
        }
        if (barsWithChords > bars) throw words.Error($"the section has {bars} bars, its chords {barsWithChords}");
    }

    static List<List<T>> ReadBars<T>(Words words, Func<string, T> read)
    {
        if (words.Next("a bar line") != "|") throw words.Error("bars start with |");
        var all = new List<List<T>>();
        while (!words.AtEnd)
        {
            var signs = new List<T>();
            for (string word = words.Next("a note"); word != "|"; word = words.Next("the closing |")) signs.Add(read(word));
            if (signs.Count == 0) throw words.Error("the bar is empty");
            all.Add(signs);
        }
        return all;
    }

    static void AddBar(Line line, List<(string Word, Tone[] Tones)> signs)
    {
        float beats = (float)BeatsInBar / signs.Count;
        for (int i = 0; i < signs.Count; i++)
        {
            float beat = line.Bars * BeatsInBar + i * beats;
            if (signs[i].Word == "-" && line.Notes.Count > 0) line.Notes[^1].Beats = beat + beats - line.Notes[^1].Beat;
            else if (signs[i].Word is not ("." or "-")) line.Notes.Add(new Note(beat, signs[i].Tones, signs[i].Word == "o" ? 0.5f : 1) { Beats = beats });
        }
        line.Bars++;
    }

    Tone[] ReadTones(string word, Words words) => [.. word.Split('+').Select(tone =>
    {
        if (Pitch.TryParseNote(tone, out int semitones)) return new Tone(semitones);
        if (tone is not [>= 'a' and <= 'h' or '1' or '3' or '5' or '7' or '8']) throw words.Error($"'{tone}' is no note");
        return chords.Count > 0 ? new Tone(0, tone[0]) : throw words.Error($"'{tone}' needs chords above it");
    })];
}
