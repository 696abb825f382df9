/*
 * Renders the sounds and music in the assets folder and holds them to limits of level, length and
 * smoothness. The tests share one book, and two of them render from it on several threads at once,
 * so Make and MakeMusic must bear parallel calls. The name passed to the assertions tells which
 * recipe failed.
 */
using Velmorra.Engine.Sound;
using Xunit;

namespace Velmorra.Tests.Sound;

public class ShippedSoundTests
{
    static readonly SoundBook book = SoundBook.Read(Path.Combine(AppContext.BaseDirectory, "assets", "sounds"));

    [Fact]
    public void EffectsAreHeardDontClipAndEndInSilence() =>
        Parallel.ForEach(book.Sounds, name =>
        {
            var sound = book.Make(name);
            Assert.True(sound.Max(MathF.Abs) is > 0.05f and < 0.9f, name);
            Assert.True(sound.TakeLast(20).Max(MathF.Abs) < 0.001f, name);
        });

    [Fact]
    public void BiggerEventsAreLouderOnSmallSpeakersToo()
    {
        // Ordered from the smallest event to the biggest; the test compares the measured powers
        // with their sorted copy, so a new event must go in at its rank.
        string[] events = ["NormalBlockCrush", "rocket_fire", "rocket_cross", "bomb_explode", "rocket_bomb_combo", "bomb_explode_big"];
        float[] heard = [.. events.Select(name => LoudestMoment(WithoutBass(WithoutBass(WithoutBass(book.Make(name))))))];
        Assert.Equal(heard.Order(), heard);
    }

    static float[] WithoutBass(float[] stereo)
    {
        const float Follow = MathF.Tau * 250 / SampleRate.Hertz;
        float[] bass = [0, 0];
        // Subtracts a running average that follows each channel separately, which leaves what lies
        // above roughly 250 Hz. The lambda carries state from sample to sample, so the samples
        // must pass once and in order.
        return [.. stereo.Select((sample, i) => sample - (bass[i % 2] += Follow * (sample - bass[i % 2])))];
    }

    /// <summary>The power of the loudest tenth of a second.</summary>
    static float LoudestMoment(float[] stereo) => stereo.Chunk(SampleRate.Hertz / 5).Max(part => part.Sum(sample => sample * sample));

    [Fact]
    public void MusicIsLongQuietAndEvenAndHasNoSeam() =>
        Parallel.ForEach(book.Music, name =>
        {
            var (packed, restart) = book.MakeMusic(name);
            float[] music = Samples.Unpack(packed);
            float Step(int from, int to) => MathF.Abs(music[2 * to] - music[2 * from]);
            var last = music.Length / 2 - 1;

            Assert.True(last - restart > 110 * SampleRate.Hertz, name);
            Assert.True(music.Max(MathF.Abs) is > 0.05f and < 0.8f, name);
            Assert.True(Loudness.OfLoudestMoment(music) < Loudness.Of(music) + 6, name);
            // The jump from the last frame back to restart may be at most twice the largest step
            // between neighbours in the 2000 frames before the end; a bigger one could be heard as
            // a click.
            Assert.True(Step(last, restart) <= 2 * Enumerable.Range(last - 2000, 2000).Max(at => Step(at, at + 1)), name);
        });
}
