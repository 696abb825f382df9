namespace Velmorra.Engine.Sound;

/// <summary>
/// Plays a song: its opening, then what goes round. The round is played on a little beyond its end, until nothing sounds any
/// more that is heard only once; from there the music goes back to the same place of the round, and no ear finds the seam.
/// </summary>
static class SongMaker
{
    /// <summary>Average loudness of music at volume 0, in decibels: a little below the effects.</summary>
    const float UsualLoudness = -18.5f;
    const float RoomSeconds = 1.6f, LongestTail = 4;

    /// <param name="Stereo">Left and right in turn.</param>
    /// <param name="Restart">The frame with which it goes on after its end.</param>
    public readonly record struct Music(float[] Stereo, int Restart);

    public static Music Make(Song song, CancellationToken cancelled)
    {
        int opening = Frames(song, song.Opening), round = Frames(song, song.Order), tail = Math.Min(round, SampleRate.Frames(LongestTail));
        var stereo = new float[SampleRate.Channels * (opening + round + tail)];
        var echo = new float[stereo.Length / SampleRate.Channels];
        foreach (var part in song.Parts.Values)
        {
            cancelled.ThrowIfCancellationRequested();
            Play(song, part, stereo, echo);
        }
        AddRoom(stereo, echo);
        AddAir(stereo);
        Loudness.Set(stereo, UsualLoudness + song.Volume, average: true);
        return new(stereo, opening + tail);
    }

    static int Frames(Song song, List<Song.Turn> turns) => SampleRate.Frames(turns.Sum(turn => turn.Section.Bars) * Section.BeatsInBar * 60 / song.Tempo);

    static void Play(Song song, Song.Part part, float[] stereo, float[] echo)
    {
        var sounds = new Dictionary<(int Pitch, float Beats), float[]>();
        float usual = Loudness.OfLoudestMoment(SoundMaker.MakeNote(part.Instrument, 0, 0.4f));
        float volume = MathF.Pow(10, (part.Volume - 20 - usual) / 20);
        float start = 0f;
        foreach (var (section, shift) in song.Opening.Concat(song.Order).Concat(song.Order))
        {
            foreach (var (beat, note) in Notes(section, part))
            {
                int frame = SampleRate.Frames(Swung(start + beat, song.Swing) * 60 / song.Tempo);
                if (frame >= echo.Length) break;
                float gain = volume * note.Strength * Accent(beat);
                foreach (var tone in note.Tones)
                {
                    int pitch = tone.Sign == default ? tone.Pitch : section.ChordAt(beat)!.Note(tone.Sign, part.Lowest - shift);
                    if (part.IsPitched) pitch += shift;
                    if (!sounds.TryGetValue((pitch, note.Beats), out float[]? sound))
                        sounds[(pitch, note.Beats)] = sound = SoundMaker.MakeNote(part.Instrument, pitch, 0.95f * note.Beats * 60 / song.Tempo);
                    Lay(sound, stereo, echo, frame, gain, part);
                }
            }
            start += section.Bars * Section.BeatsInBar;
        }
    }

    static IEnumerable<(float Beat, Section.Note Note)> Notes(Section section, Song.Part part)
    {
        if (!section.Lines.TryGetValue(part, out var line)) yield break;
        for (int bar = 0; bar < section.Bars; bar += line.Bars)
            foreach (var note in line.Notes)
                if (note.Beat + bar * Section.BeatsInBar < section.Bars * Section.BeatsInBar)
                    foreach (var piece in section.FollowChords(note.Beat + bar * Section.BeatsInBar, note)) yield return piece;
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

    static void Lay(float[] sound, float[] stereo, float[] echo, int frame, float gain, Song.Part part)
    {
        float left = gain * Math.Min(1, 1 - part.Pan);
        float right = gain * Math.Min(1, 1 + part.Pan);
        float send = 0.5f * gain * part.Room;
        for (int i = 0; i < sound.Length && frame < echo.Length; i += 2, frame++)
        {
            stereo[2 * frame] += left * sound[i];
            stereo[2 * frame + 1] += right * sound[i + 1];
            echo[frame] += send * (sound[i] + sound[i + 1]);
        }
    }

    static void AddRoom(float[] stereo, float[] echo)
    {
        var room = new Room(RoomSeconds);
        for (int i = 0; i < echo.Length; i++)
        {
            var (left, right) = room.Next(echo[i]);
            stereo[2 * i] += left;
            stereo[2 * i + 1] += right;
        }
    }

    /// <summary>Lifts what lies above the voices: bells, plucks and brushes.</summary>
    static void AddAir(float[] stereo)
    {
        const float Border = 3500, Follow = MathF.Tau * Border / SampleRate.Hertz / (1 + MathF.Tau * Border / SampleRate.Hertz), Lift = 1.2f;
        float left = 0, right = 0;
        for (int i = 0; i < stereo.Length; i += 2)
        {
            left += Follow * (stereo[i] - left);
            right += Follow * (stereo[i + 1] - right);
            stereo[i] += Lift * (stereo[i] - left);
            stereo[i + 1] += Lift * (stereo[i + 1] - right);
        }
    }
}
