namespace Velmorra.Engine.Sound;

/// <summary>
/// Plays a song: its opening, then what goes round. The round is played on a little beyond its end, until nothing sounds any
/// more that is heard only once; from there the music goes back to the same place of the round, and no ear finds the seam.
/// </summary>
static class SongMaker
{
    /// <summary>Average loudness of music at volume 0, in decibels: a little below the effects.</summary>
    const float UsualLoudness = -16.2f;
    const float LongestTail = 4, GraceSeconds = 0.06f;

    /// <param name="Stereo">Left and right in turn.</param>
    /// <param name="Restart">The frame with which it goes on after its end.</param>
    public readonly record struct Music(float[] Stereo, int Restart);

    public static Music Make(Song song, CancellationToken cancelled)
    {
        int opening = Frames(song, song.Opening), round = Frames(song, song.Order), tail = Math.Min(round, SampleRate.Frames(LongestTail));
        var stage = new Stage(opening + round + tail);
        int number = 0;
        foreach (var part in song.Parts.Values)
        {
            cancelled.ThrowIfCancellationRequested();
            Play(song, part, ++number, stage);
        }
        stage.AddRoom();
        stage.AddAir();
        stage.Level();
        Loudness.Set(stage.Stereo, UsualLoudness + song.Volume, average: true);
        return new(stage.Stereo, opening + tail);
    }

    static int Frames(Song song, List<Song.Turn> turns) => SampleRate.Frames(turns.Sum(turn => turn.Section.Bars) * Section.BeatsInBar * 60 / song.Tempo);

    static void Play(Song song, Song.Part part, int number, Stage stage)
    {
        const int MostParts = 100;
        var instrument = new Instrument(part.Instrument, isDrum: !part.IsPitched);
        float volume = instrument.Volume * MathF.Pow(10, part.Volume / 20);
        float start = 0;
        // The second time round everybody plays as the first time: that is where the music goes back.
        var turns = song.Opening.Concat(song.Order).Index();
        foreach (var (turn, (section, shift)) in turns.Concat(turns.Skip(song.Opening.Count)))
        {
            var player = new Player(part, turn * MostParts + number);
            foreach (var (beat, note) in section.Play(part))
            {
                var (late, gain) = player.Play(beat, note);
                float seconds = Swung(start + beat, song.Swing) * 60 / song.Tempo + late;
                if (SampleRate.Frames(seconds) >= stage.Frames) break;
                var tones = note.Tones.Select(tone => tone.Sign == default ? tone.Pitch : section.ChordAt(beat).Note(tone.Sign, part.Lowest - shift));
                Strike(note, [.. tones.Select(pitch => part.IsPitched ? pitch + shift : pitch)], seconds, gain, beat);
            }
            start += section.Bars * Section.BeatsInBar;

            void Strike(Note note, int[] pitches, float seconds, float gain, float beat)
            {
                float held = (note.IsShort ? 0.45f : 0.95f) * note.Beats * 60 / song.Tempo;
                // Strings are struck downwards on the beat, upwards between beats.
                if (beat % 1 != 0) Array.Reverse(pitches);
                if (note.Grace is { } grace) Lay(grace.Pitch + shift, seconds - GraceSeconds, GraceSeconds, 0.6f * gain, isDamped: true);
                for (int i = 0; i < pitches.Length; i++) Lay(pitches[i], seconds + i * part.Strum, held, gain, note.IsShort);
            }

            void Lay(int pitch, float seconds, float held, float gain, bool isDamped)
            {
                int frame = Math.Max(0, SampleRate.Frames(seconds));
                if (frame >= stage.Frames) return;
                float[] sound = instrument.Make(pitch, held, gain, player.NextTake(instrument.Takes));
                stage.Add(sound, frame, volume * gain, part, isDamped ? SampleRate.Frames(held) : int.MaxValue);
            }
        }
    }

    /// <summary>Swing lengthens the first half of each beat at the cost of the second.</summary>
    static float Swung(float beat, float swing)
    {
        float whole = MathF.Floor(beat);
        float part = beat - whole;
        return whole + (part < 0.5f ? part * (1 + swing) : part + swing * (1 - part));
    }
}
