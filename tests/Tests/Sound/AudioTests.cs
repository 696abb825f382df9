/*
 * Checks the sound engine by listening to what it mixes. The constructor writes a small sound book
 * into a temporary folder and loads it, and the tests then play from it. No sound device or clock
 * is involved: Next asks the mixer for a stretch of sound, and time passes for the engine only by
 * as much as is asked for. Hear, Level and Rises turn such a stretch into a peak, the strength of
 * one pitch or a count of waves. Many calls of Hear are there only to let time pass.
 */
using Velmorra.Engine.Sound;
using Xunit;

namespace Velmorra.Tests.Sound;

public sealed class AudioTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each has a folder of its own, which Dispose
    /// deletes.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("velmorra-sounds").FullName;

    public AudioTests()
    {
        // Most sounds are a plain tone of 400 hertz, so that peaks and waves can be compared. The
        // tests rely on the lengths and volumes given here: solo, for one, is very quiet, so that
        // music is easily told from it, and lasts about 0.6 seconds.
        File.WriteAllLines(Path.Combine(folder, "a.txt"), [
            "sound pop", " tone sine 400 hold 300 decay 20",
            "sound part_#", " tone sine 400 decay 100",
            "sound coin", " climb C 400", " tone sine 400 hold 300 decay 20",
            "sound solo", " alone", " volume -40", " tone sine 400 hold 600 decay 20",
            "sound echo", " alone", " tone sine 400 hold 200 decay 20", " tone sine 400 hold 1000 level 0.02",
            "sound win", " first", " tone sine 1200 hold 300 decay 20",
            "sound shot", " stray 4", " tone sine 400 hold 300 decay 20",
            "sound patter", " volume -15", " tone sine 400 hold 300 decay 20",
            "timbre organ", " tone sine 400 sustained",
            "music song", " part p pop", " section s 1", " p | C4 - - - |", " play s",
            "music hymn", " part p organ", " section s 2", " p | C4 - - - |", " play s",
            "music hum", " part p organ", " section s 2", " p | C5 - - - |", " play s"]);
        // A constructor can't await, so it blocks. Only song is prepared here; tests that need
        // hymn or hum prepare them.
        Audio.Load(folder).Wait();
        Audio.PrepareMusic("song").Wait();
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void SongsThatAreCutShortAreNoError()
    {
        var making = Audio.Load(Path.Combine(AppContext.BaseDirectory, "assets", "sounds"));
        // Gives the loading of the game's own sounds time to get under way, so that the reset cuts
        // it short.
        Thread.Sleep(100);
        Audio.Reset();
        // Waiting on the handle doesn't throw if the task was cancelled, as Wait would. Being
        // cancelled is fine here, only a fault isn't.
        Assert.True(((IAsyncResult)making).AsyncWaitHandle.WaitOne(TimeSpan.FromSeconds(20)));
        Assert.False(making.IsFaulted);
    }

    [Fact]
    public void ManyOfTheSameAtOnceAreHardlyLouderThanOne()
    {
        Audio.Play("pop");
        var one = Hear(0.2f);
        Hear(1);

        for (var i = 0; i < 30; i++) Audio.Play("pop");
        Assert.InRange(Hear(0.2f), 1.1f * one, 2 * one);
    }

    [Fact]
    public void AVolleyIsHardlyLouderThanOne()
    {
        // Adds up the squares, so 3.5 times the power is only about 1.9 times the amplitude. The
        // pops start 0.05 seconds apart and hold for 0.3, so several overlap.
        static float Power() => Next(0.05f).Sum(sample => sample * sample);
        Audio.Play("pop");
        var one = Power();
        Hear(1);

        for (var i = 0; i < 12; i++)
        {
            Audio.Play("pop", step: i);
            Assert.InRange(Power(), 0.5f * one, 3.5f * one);
        }
    }

    /// <summary>
    /// The ratio compares the sound beside two others with the sound alone. The first sound, win,
    /// keeps its loudness, the quiet patter takes hardly any from pop, and two equally loud pops
    /// take a good part of it.
    /// </summary>
    [Theory]
    [InlineData("win", "pop", 0.85f, 1.15f)]
    [InlineData("pop", "patter", 0.8f, 1.1f)]
    [InlineData("pop", "pop", 0.4f, 0.8f)]
    public void OnlyWhatIsLoudTakesRoomAndNothingFromTheFirst(string sound, string company, float least, float most)
    {
        // Plays the other sound at these steps of the scale, and then the tested sound. Returns how loud the tested sound is at its
        // own pitch.
        float Heard(params int[] steps)
        {
            foreach (int step in steps) Audio.Play(company, step);
            Audio.Play(sound);
            Hear(0.05f);
            // The company plays at steps 2 and 4 and so at other pitches, which lets Level pick
            // out the tested sound.
            float heard = Level(Next(0.1f), sound == "win" ? 1200 : 400);
            Hear(2);
            return heard;
        }
        float alone = Heard();
        Assert.InRange(Heard(2, 4) / alone, least, most);
    }

    /// <summary>How loud a pitch is in the recorded sound. Each play may be slightly off its pitch.</summary>
    static float Level(float[] heard, float hertz)
    {
        // Compares the sound with a sine and a cosine of the pitch. Taking both together makes the
        // result independent of where in its wave the tone begins. Samples alternate between two
        // channels, so only each second one is read, and i / 2 is the frame.
        float Share(float pitch)
        {
            float sine = 0, cosine = 0;
            for (int i = 0; i < heard.Length; i += 2)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * pitch * i / 2 / SampleRate.Hertz);
                (sine, cosine) = (sine + sin * heard[i], cosine + cos * heard[i]);
            }
            return MathF.Sqrt(sine * sine + cosine * cosine);
        }
        // Tries eleven pitches, from 0.5 % below to 0.5 % above, and takes the best match.
        return Enumerable.Range(-5, 11).Max(step => Share(hertz * (1 + 0.001f * step)));
    }

    [Fact]
    public void EverythingAtOnceStaysBelowFullScale()
    {
        for (var i = 0; i < 40; i++)
        {
            Audio.Play("pop", volume: 2);
            // The lower bound makes sure that something is heard at all. The upper one must hold
            // although new pops at double volume keep joining those that still sound.
            Assert.InRange(Hear(0.046f), 0.01f, 0.95f);
        }
    }

    /// <summary>
    /// Five steps make an octave, from 400 to 800. Step 7 is the highest, and beyond it 5, 6 and 7
    /// repeat: 8 sounds like 5, and 99 is 94 steps above 5, which leaves 1 when divided by 3, so it
    /// sounds like 6, at 898.
    /// </summary>
    [Theory]
    [InlineData(0, 400)]
    [InlineData(1, 449)]
    [InlineData(5, 800)]
    [InlineData(7, 1008)]
    [InlineData(8, 800)]
    [InlineData(99, 898)]
    public void CascadesClimbAFiveNoteScale(int step, int hertz)
    {
        Audio.Play("pop", step);
        AssertPitch(hertz);
    }

    [Fact]
    public void EachOfASeriesIsAStepHigherUntilAPause()
    {
        // Near the top of the scale, a long series goes down again instead of staying there.
        foreach (int hertz in (int[])[400, 449, 504, 599, 673, 800, 898, 1008, 800, 898])
        {
            Audio.Play("coin");
            AssertPitch(hertz);
            // With the 0.05 seconds heard by AssertPitch, the coins are 0.4 apart, which still
            // counts as a series. The 0.1 added after the loop makes it 0.5, and the climb starts
            // over.
            Hear(0.35f);
        }
        Hear(0.1f);
        Audio.Play("coin");
        AssertPitch(400);
    }

    [Theory]
    [InlineData("pop", 0, 1)]
    [InlineData("shot", 3, 20)]
    public void OnlyWhatHasNoNoteStraysFarFromPlayToPlay(string sound, int least, int most)
    {
        // In 0.05 seconds, 400 hertz make about 20 waves. The count for pop may differ by one
        // between plays, while shot, which is marked as straying, must differ by at least three.
        int[] heard = [.. Enumerable.Range(0, 12).Select(_ =>
        {
            Hear(0.4f);
            Audio.Play(sound);
            return Rises(Next(0.05f));
        })];
        Assert.InRange(heard.Max() - heard.Min(), least, most);
    }

    /// <summary>
    /// At 400 hertz this allows 18.5 to 21.5 waves, which leaves room for a wave cut off at either
    /// end and for a slight stray in pitch.
    /// </summary>
    static void AssertPitch(int hertz) => Assert.InRange(Rises(Next(0.05f)), hertz * 0.05f - 1.5f, hertz * 0.05f + 1.5f);

    /// <summary>
    /// Counts the waves in one channel by where it rises through zero. The last frame has no
    /// successor, hence the - 1.
    /// </summary>
    static int Rises(float[] heard) => Enumerable.Range(0, heard.Length / 2 - 1).Count(i => heard[2 * i] < 0 && heard[2 * i + 2] >= 0);

    [Fact]
    public void OnlyStartsOfOnePitchJoin()
    {
        Audio.Play("pop");
        Audio.Play("pop", step: 5);
        var both = Hear(0.2f);
        Hear(1);
        Audio.Play("pop");
        Audio.Play("pop");
        // Two pops of different pitch add up, while two of the same pitch are joined into
        // something quieter.
        Assert.True(both > 1.5f * Hear(0.2f));
    }

    [Fact]
    public async Task MusicMakesRoomForEffectsAndComesBack()
    {
        float alone = await HearHymn();
        Audio.Play("pop", volume: 2);
        Hear(0.33f);
        // By now the pop's 0.3 seconds are over, so this is the hymn, still held down.
        Assert.True(Hear(0.02f) < 0.9f * alone);
        Hear(0.8f);
        Assert.InRange(Hear(0.05f), 0.95f * alone, 1.05f * alone);
    }

    [Fact]
    public async Task MusicAllButStopsForATuneOfItsOwn()
    {
        float alone = await HearHymn();
        Audio.Play("solo");
        Hear(0.3f);
        Assert.True(Hear(0.05f) < 0.2f * alone);
        Hear(1.3f);
        Assert.True(Hear(0.05f) > 0.8f * alone);
    }

    [Fact]
    public async Task NewMusicWaitsForATuneOfItsOwn()
    {
        await Audio.PrepareMusic("hymn");
        Audio.Play("solo");
        float alone = Hear(0.1f);
        Audio.PlayMusic("hymn");
        // Solo has sounded for 0.1 seconds and ends at about 0.6. Until 0.58, nothing louder than
        // solo itself may be heard, so the hymn is still waiting.
        Assert.InRange(Hear(0.48f), 0, 1.1f * alone);
        Hear(0.1f);
        Assert.True(Hear(0.3f) > 10 * alone);
    }

    [Fact]
    public async Task NewMusicDoesntWaitForAStoppedTune()
    {
        await Audio.PrepareMusic("hymn");
        var tune = Audio.Play("solo");
        float alone = Hear(0.1f);
        tune.Stop();
        Audio.PlayMusic("hymn");
        Hear(0.1f);
        // Only 0.5 seconds have passed since solo began. Had the hymn waited for its full length,
        // it would still be silent.
        Assert.True(Hear(0.3f) > 10 * alone);
    }

    [Fact]
    public async Task TheFirstNoteAfterATuneIsAsLoudAsTheOthers()
    {
        float alone = await HearHymn();
        Audio.StopMusic();
        Hear(2);
        Audio.Play("echo");
        Hear(0.1f);
        Audio.PlayMusic("hymn");
        float[] moments = [.. Enumerable.Range(0, 200).Select(_ => Hear(0.01f))];

        // The search skips the first 50 slices of 0.01 seconds, where the loud tone of echo could
        // be taken for the hymn. Its faint second tone lasts about a second, so the hymn is due
        // near slice 90. Five slices later it must have its full loudness.
        int first = Array.FindIndex(moments, 50, moment => moment > 0.2f * alone);
        Assert.InRange(first, 80, 120);
        Assert.InRange(moments[first + 5], 0.8f * alone, 1.2f * alone);
    }

    [Fact]
    public async Task APieceOfMusicIsGoneWhenTheNextOneBegins()
    {
        await Task.WhenAll(Audio.PrepareMusic("hymn"), Audio.PrepareMusic("hum"));
        Audio.PlayMusic("hymn");
        Hear(1);
        Audio.PlayMusic("hum");
        float[] moments = [.. Enumerable.Range(0, 150).Select(_ => Hear(0.01f))];

        // The hymn must fall below a tenth of its loudness within 0.2 to 1 second. If it never
        // does, the index is -1 and fails the range. From 0.1 seconds after that, the hum must
        // sound without a gap.
        int silence = Array.FindIndex(moments, moment => moment < 0.1f * moments[0]);
        Assert.InRange(silence, 20, 100);
        Assert.True(moments[(silence + 10)..].Min() > 0.2f * moments[0]);
    }

    [Fact]
    public void OnlyASoundsOwnVoiceEnds()
    {
        var first = Audio.Play("pop");
        Hear(0.06f);
        Sounding[] together = [Audio.Play("pop"), Audio.Play("pop")];
        first.Stop();
        // Stopping a sound twice must do nothing more, even though other pops have started since.
        // Of the two that started together, the second must go on when the first is stopped.
        first.Stop();
        together[0].Stop();
        Hear(0.05f);
        Assert.True(Hear(0.05f) > 0.01f);

        together[1].Stop();
        // Leaves a moment for the sound to fade, after which there must be exact silence.
        Hear(0.05f);
        Assert.Equal(0, Hear(0.1f));
    }

    [Fact]
    public void MutingLetsRunningSoundsFinish()
    {
        Audio.Play("pop");
        Hear(0.05f);
        Audio.EffectsMuted = true;
        Assert.True(Hear(0.1f) > 0.01f);

        Hear(1);
        Audio.Play("pop");
        Assert.Equal(0, Hear(0.1f));
    }

    [Fact]
    public void ANumberInAnIdFindsItsFamilyAndAnUnknownIdIsSilent()
    {
        Audio.Play("no such sound");
        Audio.Play("");
        Audio.Play(null);
        Assert.Equal(0, Hear(0.1f));

        Audio.Play("part_12");
        Assert.True(Hear(0.1f) > 0.01f);
    }

    [Fact]
    public void MusicStartsLateGoesRoundAndFadesOut()
    {
        Audio.PlayMusic("song", delaySeconds: 0.5f);
        Assert.Equal(0, Hear(0.49f));
        Assert.True(Hear(0.5f) > 0.001f);
        // The song is far shorter than this, so it is only heard afterwards because it goes round.
        Hear(10);
        var before = Hear(2.4f);
        Assert.True(before > 0.001f);

        Audio.FadeOutMusic();
        Hear(0.61f);
        Assert.Equal(0, Hear(3));
    }

    [Fact]
    public void MusicSwitchedOffStaysOffUntilStartedAgain()
    {
        Audio.PlayMusic("song");
        Hear(0.1f);
        Audio.MusicEnabled = false;
        Audio.PlayMusic("song");
        Hear(0.03f);
        Assert.Equal(0, Hear(3));

        Audio.MusicEnabled = true;
        // The song asked for while music was off isn't made up for when it is switched on. It
        // takes a new call.
        Assert.Equal(0, Hear(3));
        Audio.PlayMusic("song");
        Assert.True(Hear(0.5f) > 0.001f);
    }

    [Fact]
    public void APieceThatIsPlayedAgainIsHeardOnce()
    {
        Audio.PlayMusic("song");
        Next(0.05f);
        var once = Hear(0.05f);

        Audio.PlayMusic("song");
        Next(0.05f);
        // If the first playing went on beside the second, the peak would be clearly higher than
        // once.
        Assert.InRange(Hear(0.05f), 0.9f * once, 1.1f * once);
    }

    [Fact]
    public async Task OfManyPiecesTheLastTwoAreKept()
    {
        var book = new SoundBook();
        book.Read("test.txt", ["sound pop", " tone sine 400 decay 20",
            .. "abc".SelectMany(name => new[] { $"music {name}", " part p pop", " section s 8", " p | C4 |", " play s" })]);
        var bank = new SoundBank(book);

        // A piece counts as prepared while it has takes. With room for two, preparing c drops a.
        await Task.WhenAll(bank.Prepare("a"), bank.Prepare("b"), bank.Prepare("c"));
        Assert.Equal([false, true, true], "abc".Select(name => bank.Find($"{name}")!.Takes.Length > 0));
        // Asking for b again makes it the latest used, so preparing a now drops c and not b.
        await bank.Prepare("b");
        await bank.Prepare("a");
        Assert.Equal([true, true, false], "abc".Select(name => bank.Find($"{name}")!.Takes.Length > 0));
    }

    [Fact]
    public void APauseHoldsEverythingWhereItIs()
    {
        Audio.Play("pop");
        Hear(0.1f);
        Audio.Paused = true;
        // The pause is far longer than the pop, yet the rest of the pop must still be there
        // afterwards.
        Assert.Equal(0, Hear(5));

        Audio.Paused = false;
        Assert.True(Hear(0.1f) > 0.01f);
    }

    [Fact]
    public void MixingAllocatesNothing()
    {
        var buffer = new float[1024];
        Audio.PlayMusic("song");
        // The first run lets code be compiled and buffers grow, so that the second one measures
        // only the mixing itself. The count covers this thread alone, on which Mix is called.
        MixOften();

        long before = GC.GetAllocatedBytesForCurrentThread();
        MixOften();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void MixOften()
        {
            for (int i = 0; i < 100; i++)
            {
                Audio.Play("coin", step: i % 9).Stop();
                Audio.Play(i % 7 == 0 ? "win" : "shot");
                Audio.Mix(buffer);
            }
        }
    }

    /// <summary>
    /// Each frame has two samples, one for each channel, hence twice the length.
    /// </summary>
    static float[] Next(float seconds)
    {
        var heard = new float[2 * SampleRate.Frames(seconds)];
        Audio.Mix(heard);
        return heard;
    }

    /// <summary>Starts the hymn, which plays on, and returns how loud it is with nothing beside it.</summary>
    static async Task<float> HearHymn()
    {
        await Audio.PrepareMusic("hymn");
        Audio.PlayMusic("hymn");
        // Lets the beginning pass, so that the peak is taken from the steady tone.
        Hear(0.5f);
        return Hear(0.05f);
    }

    /// <summary>The peak of the next seconds.</summary>
    static float Hear(float seconds) => Next(seconds).Max(MathF.Abs);
}
