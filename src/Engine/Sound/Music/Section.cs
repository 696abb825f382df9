namespace Velmorra.Engine.Sound;

/// <summary>A section of a song: some bars, with what each part plays there, and the chords.</summary>
/// <param name="model">The section that provides everything which isn't written for this one; null for none.</param>
sealed class Section(int bars, Section? model = null)
{
    public const int BeatsInBar = 4;

    /// <summary>The gain of a line that is marked "soft": accompaniment, below the melody of another part.</summary>
    const float SoftGain = 0.36f;

    readonly Dictionary<Song.Part, Line> lines = [], endings = [];
    readonly List<(float Beat, Chord Chord)> chords = [];
    int barsWithChords;

    public int Bars => bars;

    /// <summary>How much louder the section is than others, in decibels.</summary>
    public float Volume { get; set; } = model?.Volume ?? 0;

    Section Harmony => chords.Count == 0 && model != null ? model.Harmony : this;

    Line? Find(Song.Part part) => lines.GetValueOrDefault(part) ?? model?.Find(part);

    /// <summary>
    /// The bars with which a part ends the section; null if it has no special ending. The model's ending is used only if this section has
    /// no bars of its own for the part.
    /// </summary>
    Line? FindEnding(Song.Part part) => endings.GetValueOrDefault(part) ?? (lines.ContainsKey(part) ? null : model?.FindEnding(part));

    /// <summary>
    /// What a part plays, each note with the beat on which it starts. If a note follows the chords and is held while the chord changes,
    /// it moves on to the new chord.
    /// </summary>
    public IEnumerable<(float Beat, Note Note)> Play(Song.Part part)
    {
        var ending = FindEnding(part);
        int rest = bars - (ending?.Bars ?? 0);
        var played = Find(part)?.Play(rest) ?? [];
        if (ending != null) played = played.Concat(ending.Play(ending.Bars).Select(note => (note.Beat + rest * BeatsInBar, note.Note)));
        return played.SelectMany(note => Harmony.FollowChords(note.Beat, note.Note));
    }

    /// <summary>The chord that sounds at a beat. Each chord lasts until the next one.</summary>
    public Chord ChordAt(float beat) => Harmony.FindChord(beat);

    Chord FindChord(float beat) => chords.FindLast(entry => entry.Beat <= beat % (barsWithChords * BeatsInBar)).Chord;

    IEnumerable<(float Beat, Note Note)> FollowChords(float beat, Note note)
    {
        float end = beat + note.Beats;
        while (!note.IsTune && ChangeAfter(beat) is var change && change < end - 0.01f)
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
    /// Reads a line of a part: | bar | bar |, where the signs of a bar share it evenly. A second line of the same part continues the
    /// first. After "end" come the last bars of the section, which replace what the part would play there; "soft" makes a line quieter
    /// than the melody.
    /// </summary>
    public void Read(Song.Part part, Words words)
    {
        var written = words.Skip("end") ? endings : lines;
        float strength = words.Skip("soft") ? SoftGain : 1;
        if (!written.TryGetValue(part, out var line)) written[part] = line = new Line();
        foreach (var signs in words.Bars(word => Note.Read(word, strength, tone => ReadTone(tone, words)))) line.AddBar(signs);
        if (line.Bars > bars) throw words.Error($"the section has {bars} bars, '{part.Name}' plays {line.Bars}");
    }

    public void ReadChords(Words words)
    {
        foreach (var signs in words.Bars(word => word == "-" ? null : Chord.Read(word) ?? throw words.Error($"'{word}' is no chord")))
        {
            foreach (var (chord, from, _) in signs)
                if (chord != null) chords.Add((BeatsInBar * (barsWithChords + from / signs[^1].To), chord));
            barsWithChords++;
        }
        if (barsWithChords > bars) throw words.Error($"the section has {bars} bars, its chords {barsWithChords}");
    }

    Tone ReadTone(string word, Words words)
    {
        if (Pitch.TryParseNote(word, out int semitones)) return new Tone(semitones);
        if (word is not [>= 'a' and <= 'h' or '1' or '3' or '5' or '7' or '8']) throw words.Error($"'{word}' is no note");
        return Harmony.chords.Count > 0 ? new Tone(0, word[0]) : throw words.Error($"'{word}' needs chords above it");
    }
}
