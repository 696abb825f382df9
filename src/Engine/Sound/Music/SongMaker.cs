namespace Velmorra.Engine.Sound;

/// <summary>
/// Plays a song: its opening, then what goes round. The round is played on a little beyond its end, until nothing sounds any
/// more that is heard only once; from there the music goes back to the same place of the round, and no ear finds the seam.
/// </summary>
static class SongMaker
{
    /// <summary>Average loudness of music at volume 0, in decibels: a little below the effects.</summary>
    const float UsualLoudness = -16.2f;
    const float LongestTail = 4;

    /// <summary>Effects make the music step back, so its accents may rise further than theirs.</summary>
    const float HighestPeak = 0.7f;

    /// <param name="Stereo">Left and right in turn.</param>
    /// <param name="Restart">The frame with which it goes on after its end.</param>
    public readonly record struct Music(float[] Stereo, int Restart);

    public static Music Make(Song song, CancellationToken cancelled)
    {
        int opening = Frames(song, song.Opening), round = Frames(song, song.Order), tail = Math.Min(round, SampleRate.Frames(LongestTail));
        var stage = new Stage(opening + round + tail);
        // A few at a time: the first lobby waits for its music, and most processors are busy with its pictures.
        var workers = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 3), CancellationToken = cancelled };
        Parallel.ForEach(song.Parts.Values.Index(), workers, part => new Musician(song, part.Item, part.Index + 1, stage).Play());
        stage.AddRoom();
        Master.AddAir(stage.Stereo);
        Master.Level(stage.Stereo, song);
        Loudness.Set(stage.Stereo, UsualLoudness + song.Volume, average: true);
        Peaks.Soften(stage.Stereo, HighestPeak);
        return new(stage.Stereo, opening + tail);
    }

    static int Frames(Song song, List<Song.Turn> turns) => SampleRate.Frames(turns.Sum(turn => turn.Section.Bars) * song.SecondsOfBar);
}
