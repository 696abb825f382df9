namespace Velmorra.Engine.Sound;

/// <summary>
/// Turns a song into samples: its opening, the loop, and the first seconds of the loop once more. From there the music jumps back to the
/// same place in the loop. The last notes from before the loop have died away by then, so the jump can't be heard.
/// </summary>
static class SongMaker
{
    /// <summary>Average loudness of music at volume 0, in decibels: a little below the effects.</summary>
    const float UsualLoudness = -16.2f;
    const float LongestTail = 4;

    /// <summary>The highest peak of music. It may exceed that of effects, since music is turned down while they play.</summary>
    const float HighestPeak = 0.7f;

    /// <param name="Stereo">The samples, left and right in turn, in 16 bits.</param>
    /// <param name="Restart">The audio frame with which the music continues after its end.</param>
    public readonly record struct Music(short[] Stereo, int Restart);

    public static Music Make(Song song, CancellationToken cancelled)
    {
        int opening = Frames(song, song.Opening), round = Frames(song, song.Order), tail = Math.Min(round, SampleRate.Frames(LongestTail));
        using var stage = new Stage(opening + round + tail);
        // Only a few parts at a time: while the game waits for its first music, most processors are busy loading pictures.
        var workers = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 3), CancellationToken = cancelled };
        Parallel.ForEach(song.Parts.Values.Index(), workers, part => new Musician(song, part.Item, part.Index + 1, stage).Play());
        stage.AddRoom();
        Master.Clear(stage.Stereo);
        Master.Level(stage.Stereo, song);
        Master.Balance(stage.Stereo, UsualLoudness + song.Volume, opening + tail);
        Peaks.Soften(stage.Stereo, HighestPeak);
        return new(Samples.Pack(stage.Stereo), opening + tail);
    }

    static int Frames(Song song, List<Song.Turn> turns) => SampleRate.Frames(turns.Sum(turn => turn.Section.Bars) * song.SecondsOfBar);
}
