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

    [Theory]
    [InlineData("BGM_LOBBY")]
    [InlineData("BGM_GAME")]
    public void MusicIsLongQuietAndHasNoSeam(string name)
    {
        var music = book.Make(name);

        Assert.True(music.Length >= 60 * SampleRate.Hertz * SampleRate.Channels);
        Assert.InRange(music.Max(MathF.Abs), 0.05f, 0.5f);
        var (jump, usual) = (MathF.Abs(music[0] - music[^2]), Enumerable.Range(1, 2000).Max(i => MathF.Abs(music[^(2 * i)] - music[^(2 * i + 2)])));
        Assert.True(jump <= 2 * usual, $"a jump of {jump} where the last steps are up to {usual}");
    }
}
