namespace Velmorra.Engine.Sound;

/// <summary>The written bars of one part, which repeat as long as they are played.</summary>
sealed class Line
{
    readonly List<Note> notes = [];

    public int Bars { get; private set; }

    /// <param name="signs">What shares the bar.</param>
    public void AddBar(List<Placed<Note>> signs)
    {
        float start = Bars * Section.BeatsInBar, beats = Section.BeatsInBar / signs[^1].To;
        foreach (var (sign, from, to) in signs)
        {
            float beat = start + from * beats, end = start + to * beats;
            if (ReferenceEquals(sign, Note.Hold) && notes.Count > 0) notes[^1].Beats = end - notes[^1].Beat;
            else if (sign is { Tones.Length: > 0 }) notes.Add(sign with { Beat = beat, Beats = end - beat });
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
