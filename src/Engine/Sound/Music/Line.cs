namespace Velmorra.Engine.Sound;

/// <summary>The bars that are written for one part of a song. They repeat when the part plays longer than that.</summary>
sealed class Line
{
    readonly List<Note> notes = [];

    public int Bars { get; private set; }

    /// <param name="signs">The notes, holds and rests that share the bar, each with its place in it.</param>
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

    /// <summary>The notes of this many bars, each with the beat on which it starts.</summary>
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
