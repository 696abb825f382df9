namespace Velmorra.Engine.Sound;

/// <summary>The written bars of one part, which repeat as long as they are played.</summary>
sealed class Line
{
    readonly List<Note> notes = [];

    public int Bars { get; private set; }

    /// <param name="signs">What shares the bar evenly.</param>
    public void AddBar(List<Note> signs)
    {
        float beats = (float)Section.BeatsInBar / signs.Count;
        for (int i = 0; i < signs.Count; i++)
        {
            float beat = Bars * Section.BeatsInBar + i * beats;
            if (ReferenceEquals(signs[i], Note.Hold) && notes.Count > 0) notes[^1].Beats = beat + beats - notes[^1].Beat;
            else if (signs[i] is { Tones.Length: > 0 } note) notes.Add(note with { Beat = beat, Beats = beats });
        }
        Bars++;
    }

    /// <summary>The notes of so many bars, each with its beat.</summary>
    public IEnumerable<(float Beat, Note Note)> Play(int bars)
    {
        for (int bar = 0; bar < bars; bar += Bars)
        {
            foreach (var note in notes)
            {
                float beat = note.Beat + bar * Section.BeatsInBar, left = bars * Section.BeatsInBar - beat;
                if (left > 0) yield return (beat, note.Beats > left ? note with { Beats = left } : note);
            }
        }
    }
}
