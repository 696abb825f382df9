namespace Velmorra.Engine.Sound;

/// <summary>Plays one part of a song into the mix (<see cref="Stage"/>), from the song's beginning until the mix is full.</summary>
sealed class Musician(Song song, Song.Part part, int number, Stage stage)
{
    const int MostMusicians = 100;
    const float GraceSeconds = 0.06f, GraceGain = 0.6f;

    /// <summary>The share of its written length for which a note is held: a normal note, and a short (staccato) one.</summary>
    const float Held = 0.95f, HeldShort = 0.45f;

    readonly Instrument instrument = new(part.Instrument, isDrum: !part.IsPitched);
    readonly float secondsOfBeat = 60 / song.Tempo;

    public void Play()
    {
        float start = 0;
        // The loop is played twice, and exactly alike, so that the music can jump from the second round back into the first.
        var turns = song.Opening.Concat(song.Order).Index();
        using (instrument)
        {
            foreach (var (turn, (section, shift)) in turns.Concat(turns.Skip(song.Opening.Count)))
            {
                Play(section, part.IsPitched ? shift : 0, start, new Touch(!part.IsPitched, turn * MostMusicians + number));
                start += section.Bars * Section.BeatsInBar;
            }
        }
    }

    void Play(Section section, int shift, float start, Touch touch)
    {
        foreach (var (beat, note) in section.Play(part))
        {
            var (late, gain) = touch.Play(beat, note);
            // The first note of a section is never early. It may be the first note of the song, and both rounds
            // of the loop must be the same.
            if (beat == 0) late = Math.Max(0, late);
            float seconds = Swung(start + beat) * secondsOfBeat + late;
            float held = (note.IsShort ? HeldShort : Held) * note.Beats * secondsOfBeat;
            if (note.Grace is { } grace) Strike(grace.Pitch + shift, seconds - GraceSeconds, GraceSeconds, GraceGain * gain, isStopped: true, touch);
            for (int i = 0; i < note.Tones.Length; i++)
            {
                // A chord is strummed downwards on the beat, upwards between beats.
                var tone = note.Tones[beat % 1 == 0 ? i : ^(i + 1)];
                int pitch = tone.Sign == default ? tone.Pitch : section.ChordAt(beat).Note(tone.Sign, part.Lowest - shift);
                Strike(pitch + shift, seconds + i * part.Strum, held, gain, note.IsShort || part.IsDamped, touch);
            }
        }
    }

    void Strike(int pitch, float seconds, float held, float gain, bool isStopped, Touch touch)
    {
        int frame = Math.Max(0, SampleRate.Frames(seconds));
        if (frame >= stage.Frames) return;
        var sound = instrument.Make(pitch, held, gain, touch.NextTake(instrument.Takes));
        using var stopped = isStopped ? Samples.Stop(sound.Stereo, SampleRate.Frames(held)) : null;
        stage.Add((stopped ?? sound).Stereo, frame, gain * part.Gain, part);
    }

    /// <summary>Swing lengthens the first half of each beat at the cost of the second.</summary>
    float Swung(float beat)
    {
        float whole = MathF.Floor(beat), rest = beat - whole;
        return whole + (rest < 0.5f ? rest * (1 + song.Swing) : rest + song.Swing * (1 - rest));
    }
}
