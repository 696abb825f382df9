/*
 * Builds short sounds from recipe lines and checks their pitch, length, tone colour and level, and
 * the places named in error messages. Most tests go through Make, which reads the lines into a
 * fresh SoundBook and renders the sound called "a", so their recipes must define that name.
 * Frequency measures the left channel of the interleaved stereo samples, over 4800 frames from a
 * given start.
 */
using Velmorra.Engine.Sound;
using Xunit;

namespace Velmorra.Tests.Sound;

public class RecipeTests
{
    [Theory]
    [InlineData("tone sine C4 decay 300")]
    [InlineData("tone saw C4 decay 300 soft 900")]
    [InlineData("tone triangle 200>261.6 glide 20 decay 400")]
    [InlineData("ring bar C4 decay 500")]
    [InlineData("pluck C4 decay 900 soft 250")]
    [InlineData("phrase organ 400 | C4 C5 |")]
    public void LayersSoundAtTheirPitch(string layer)
    {
        // The material and the timbre are there for the ring and phrase rows; the other rows leave
        // them unused. Measuring from frame 4800 lets the 20 ms glide reach its goal first.
        var sound = Make("material bar", " partial 1 1 1", " partial 3.9 0.2 0.3", "timbre organ", " tone sine C4 sustained", "sound a", " " + layer);

        Assert.Equal(261.6f, Frequency(sound, from: 4800), 2.5f);
    }

    [Fact]
    public void ASoundLikeAnotherIsItTransposed()
    {
        var sound = Make("timbre low", " tone sine C3 decay 300", "sound a", " like low 12");

        Assert.Equal(261.6f, Frequency(sound, from: 2400), 1f);
    }

    [Fact]
    public void EachTakePlaysAnotherBarOfAPhrase()
    {
        var book = new SoundBook();
        book.Read("test.txt", ["timbre organ", " tone sine C4 sustained", "sound a", " takes 3", " phrase organ 400 | C4 | C5 |"]);

        // There are three takes but two bars, so the third take returns to the first bar.
        float[] heard = [.. book.MakeTakes("a").Select(take => Frequency(Samples.Unpack(take), from: 4800))];
        Assert.Equal([261.6f, 523.3f, 261.6f], heard, (a, b) => MathF.Abs(a - b) < 2.5f);
    }

    [Fact]
    public void HighNotesDieSoonerAndLittleOfThemPassesABody()
    {
        int Length(int semitones) => Make("timbre bell", " tone sine C4 decay 800", "sound a", $" like bell {semitones}").Length;
        // 24 semitones are two octaves, over which the length must fall to about half.
        Assert.InRange((float)Length(24) / Length(0), 0.4f, 0.6f);

        float Edge(string body)
        {
            var sound = Make("timbre reed", body, " tone saw C6 decay 300", "sound a", " like reed");
            // The steepest step between neighbouring left samples shows how sharp the saw's edge
            // still is. Floats 4800 to 9599 are the same frames 2400 to 4799, so dividing by their
            // peak takes out the loudness and leaves only the shape.
            return Enumerable.Range(2400, 2400).Max(i => MathF.Abs(sound[2 * i + 2] - sound[2 * i])) / sound.Skip(4800).Take(4800).Max();
        }
        Assert.True(Edge(" body 1000") < 0.3f * Edge(""));
    }

    [Fact]
    public void ALoudTuneIsTurnedDownAndNotBent()
    {
        var sound = Make("timbre organ", " tone sine C4 sustained", "sound a", " volume 12", " phrase organ 400 | C4 C4 |");

        // 12 dB more is about four times the level, yet the peak must stay near 0.5. Flattening
        // the tops of a sine would add odd harmonics, so the next check looks for the third one.
        Assert.InRange(sound.Max(), 0.45f, 0.501f);
        Assert.True(Share(3 * 261.6f) < 0.002f * Share(261.6f));

        // Measures how strongly one pitch is present by multiplying the sound with a sine and a
        // cosine of that pitch. Taking both makes the result independent of the phase. Its scale
        // is arbitrary, so only ratios of two shares mean anything.
        float Share(float hertz)
        {
            var (sine, cosine) = (0.0, 0.0);
            for (int frame = 4800; frame < 14400; frame++)
            {
                var (sin, cos) = Math.SinCos(Math.Tau * hertz * frame / SampleRate.Hertz);
                // The part is faded in and out, so that one pitch isn't heard in the other.
                double part = sound[2 * frame] * (1 - Math.Cos(Math.Tau * (frame - 4800) / 9600));
                (sine, cosine) = (sine + sin * part, cosine + cos * part);
            }
            return (float)Math.Sqrt(sine * sine + cosine * cosine);
        }
    }

    /// <summary>
    /// Places are line and column, both counted from 1 and with the indent included: in " tone
    /// sinus C4" the wrong word starts at column 7. A sound without layers is reported at its own
    /// name, a repeated name at its second use, and a phrase without bars just past the end of its
    /// line, at column 19 of 18 characters.
    /// </summary>
    [Theory]
    [InlineData("f.txt(2,7)", "sound a", " tone sinus C4")]
    [InlineData("f.txt(2,12)", "sound a", " tone sine H4")]
    [InlineData("f.txt(2,21)", "sound a", " tone sine C4 decay soon")]
    [InlineData("f.txt(2,21)", "sound a", " tone sine C4 decay -1")]
    [InlineData("f.txt(2,15)", "sound a", " tone sine C4 colours 2")]
    [InlineData("f.txt(2,7)", "sound a", " ring glass C4")]
    [InlineData("f.txt(2,7)", "sound a", " like a")]
    [InlineData("f.txt(1,7)", "sound a", "sound b", " pluck C4")]
    [InlineData("f.txt(3,7)", "sound a", " pluck C4", "sound a", " pluck C4")]
    [InlineData("f.txt(5,14)", "sound a", " pluck C4", "music m", " part p a", " section s 1 bars")]
    [InlineData("f.txt(6,9)", "sound a", " pluck C4", "music m", " part p a", " section s 1", " p | C4 H4 |")]
    [InlineData("f.txt(4,19)", "timbre organ", " pluck C4", "sound a", " phrase organ 80 |")]
    public void AMistakeIsNamedWithItsPlace(string place, params string[] lines)
    {
        var error = Assert.Throws<SoundRecipeException>(() => new SoundBook().Read("f.txt", lines));

        Assert.StartsWith(place + ":", error.Message);
    }

    static float[] Make(params string[] lines)
    {
        var book = new SoundBook();
        book.Read("test.txt", lines);
        return book.Make("a");
    }

    /// <summary>The pitch in hertz, measured from the first rise through zero to the last one within a tenth of a second.</summary>
    static float Frequency(float[] stereo, int from)
    {
        var rises = new List<float>();
        for (var frame = from; frame < from + 4800; frame++)
        {
            var (before, after) = (stereo[2 * frame], stereo[2 * frame + 2]);
            // A straight line between the two samples gives the crossing to a fraction of a frame:
            // from -0.1 to 0.3 it lies 0.25 after the first. Whole frames would make the pitch
            // coarser.
            if (before < 0 && after >= 0) rises.Add(frame + before / (before - after));
        }
        return (rises.Count - 1) * SampleRate.Hertz / (rises[^1] - rises[0]);
    }
}
