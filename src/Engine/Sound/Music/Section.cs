namespace Velmorra.Engine.Sound;

/// <summary>Some bars of music. A part that is written for fewer bars repeats them to the section's end.</summary>
sealed class Section(int bars)
{
    public const int BeatsInBar = 4;

    /// <param name="Beat">From the start of the written bars.</param>
    /// <param name="Pitches">Semitones above middle C.</param>
    public sealed record Note(float Beat, int[] Pitches, float Strength)
    {
        public float Beats { get; set; }
    }

    public sealed class Line
    {
        public List<Note> Notes { get; } = [];
        public int Bars { get; set; }
    }

    public int Bars => bars;
    public Dictionary<Song.Part, Line> Lines { get; } = [];

    /// <summary>
    /// Reads | bar | bar |, where the signs of a bar share it evenly: a note C4, a chord C4+E4+G4, x and o for a loud
    /// and a quiet stroke, - to hold on, a dot for silence. A second line of a part goes on where the first ended.
    /// </summary>
    public void Read(Song.Part part, Words words)
    {
        if (!Lines.TryGetValue(part, out var line)) Lines[part] = line = new Line();
        if (words.Next("a bar line") != "|") throw words.Error("bars start with |");
        while (!words.AtEnd) ReadBar(line, words);
        if (line.Bars > bars) throw words.Error($"the section has {bars} bars, '{part.Name}' plays {line.Bars}");
    }

    static void ReadBar(Line line, Words words)
    {
        var signs = new List<(int[]? Pitches, char Sign)>();
        for (string word = words.Next("a note"); word != "|"; word = words.Next("the closing |"))
            signs.Add(word is "-" or "." or "x" or "o" ? (null, word[0]) : (ReadChord(word, words), 'x'));
        if (signs.Count == 0) throw words.Error("the bar is empty");

        float beats = (float)BeatsInBar / signs.Count;
        for (int i = 0; i < signs.Count; i++)
        {
            float beat = line.Bars * BeatsInBar + i * beats;
            if (signs[i].Sign is 'x' or 'o')
                line.Notes.Add(new Note(beat, signs[i].Pitches ?? [0], signs[i].Sign == 'o' ? 0.5f : 1) { Beats = beats });
            else if (signs[i].Sign == '-' && line.Notes.Count > 0)
                line.Notes[^1].Beats = beat + beats - line.Notes[^1].Beat;
        }
        line.Bars++;
    }

    static int[] ReadChord(string word, Words words) =>
        [.. word.Split('+').Select(note => Pitch.TryParseNote(note, out int semitones) ? semitones : throw words.Error($"'{note}' is no note"))];
}
