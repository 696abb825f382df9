namespace Velmorra.Engine.Sound;

/// <summary>
/// Plays a song into a loop without a seam: whatever still sounds at the end, notes and echo alike, is laid over the
/// beginning.
/// </summary>
static class SongMaker
{
    /// <summary>Average loudness of music at volume 0, in decibels: a little below the effects.</summary>
    const float UsualLoudness = -23;
    const float RoomSeconds = 1.6f;

    public static float[] Make(Song song, CancellationToken cancelled)
    {
        int beats = song.Order.Sum(section => section.Bars) * Section.BeatsInBar;
        var loop = new float[SampleRate.Channels * SampleRate.Frames(beats * 60 / song.Tempo)];
        var echo = new float[loop.Length / SampleRate.Channels];
        foreach (var part in song.Parts.Values)
        {
            cancelled.ThrowIfCancellationRequested();
            Play(song, part, loop, echo);
        }
        AddRoom(loop, echo);
        Loudness.Set(loop, UsualLoudness + song.Volume, average: true);
        return loop;
    }

    static void Play(Song song, Song.Part part, float[] loop, float[] echo)
    {
        var sounds = new Dictionary<(int Pitch, float Beats), float[]>();
        float usual = Loudness.OfLoudestMoment(SoundMaker.MakeNote(part.Instrument, 0, 0.4f));
        float volume = MathF.Pow(10, (part.Volume - 20 - usual) / 20);
        float start = 0f;
        foreach (var section in song.Order)
        {
            foreach (var note in Notes(section, part))
            {
                float beat = start + note.Beat;
                float gain = volume * note.Strength * Accent(note.Beat);
                foreach (int pitch in note.Pitches)
                {
                    if (!sounds.TryGetValue((pitch, note.Beats), out float[]? sound))
                        sounds[(pitch, note.Beats)] = sound = SoundMaker.MakeNote(part.Instrument, pitch, 0.95f * note.Beats * 60 / song.Tempo);
                    Lay(sound, loop, echo, SampleRate.Frames(Swung(beat, song.Swing) * 60 / song.Tempo), gain, part);
                }
            }
            start += section.Bars * Section.BeatsInBar;
        }
    }

    static IEnumerable<Section.Note> Notes(Section section, Song.Part part)
    {
        if (!section.Lines.TryGetValue(part, out var line)) yield break;
        for (int bar = 0; bar < section.Bars; bar += line.Bars)
            foreach (var note in line.Notes)
                if (note.Beat + bar * Section.BeatsInBar < section.Bars * Section.BeatsInBar)
                    yield return note with { Beat = note.Beat + bar * Section.BeatsInBar };
    }

    /// <summary>The first beat of a bar is the strongest, the places between beats are the weakest.</summary>
    static float Accent(float beat) => beat % Section.BeatsInBar == 0 ? 1 : beat % 1 == 0 ? 0.92f : 0.84f;

    /// <summary>Swing lengthens the first half of each beat at the cost of the second.</summary>
    static float Swung(float beat, float swing)
    {
        float whole = MathF.Floor(beat);
        float part = beat - whole;
        return whole + (part < 0.5f ? part * (1 + swing) : part + swing * (1 - part));
    }

    static void Lay(float[] sound, float[] loop, float[] echo, int frame, float gain, Song.Part part)
    {
        float left = gain * Math.Min(1, 1 - part.Pan);
        float right = gain * Math.Min(1, 1 + part.Pan);
        float send = 0.5f * gain * part.Room;
        for (int i = 0; i < sound.Length; i += 2, frame++)
        {
            if (frame >= echo.Length) frame -= echo.Length;
            loop[2 * frame] += left * sound[i];
            loop[2 * frame + 1] += right * sound[i + 1];
            echo[frame] += send * (sound[i] + sound[i + 1]);
        }
    }

    static void AddRoom(float[] loop, float[] echo)
    {
        var room = new Room(RoomSeconds);
        for (int i = Math.Max(0, echo.Length - SampleRate.Frames(RoomSeconds)); i < echo.Length; i++) room.Next(echo[i]);
        for (int i = 0; i < echo.Length; i++)
        {
            var (left, right) = room.Next(echo[i]);
            loop[2 * i] += left;
            loop[2 * i + 1] += right;
        }
    }
}
