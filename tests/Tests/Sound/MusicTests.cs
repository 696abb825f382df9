/*
 * Renders music from recipe lines and checks its rhythm, harmony and loudness on the resulting
 * samples. Play puts a test's lines into a small book, renders it and keeps only the part that
 * loops. Starts turns those samples back into the beats where notes begin, while Loudest and
 * Semitones measure level and pitch. Samples are interleaved stereo, so frame f has its left value
 * at index 2 * f.
 */
using Velmorra.Engine.Sound;
using Xunit;

namespace Velmorra.Tests.Sound;

public class MusicTests
{
    const int Beat = SampleRate.Hertz / 2;

    /// <summary>How far off its beat a note may be, in beats. Notes are played as by hand, up to 15 ms early or late.</summary>
    const float Stray = 0.03f;

    /// <summary>
    /// The entries of a bar share its four beats evenly: of three, the last starts at 2 * 4 / 3 =
    /// 2.6667. Brackets split one entry, so [. . C4] on beat 3 sounds at 3.6667. A single written
    /// bar is repeated to fill the section's two.
    /// </summary>
    [Theory]
    [InlineData("| C4 . . . | . . . . |", "0")]
    [InlineData("| . C4 . C4+E4 |", "1 3 5 7")]
    [InlineData("| . . . x x . . o | . |", "1.5 2 3.5")]
    [InlineData("| . . C4 | . . . |", "2.6667")]
    [InlineData("| C4 [. C4] . [. . C4] | . |", "0 1.5 3.6667")]
    public void NotesStartWhereTheyAreWritten(string bars, string beats)
    {
        var music = Play("section s 2", "p " + bars);

        Assert.Equal(8 * Beat * 2, music.Length);
        var expected = beats.Split(' ').Select(beat => float.Parse(beat, System.Globalization.CultureInfo.InvariantCulture));
        Assert.Equal(expected, Starts(music), (a, b) => Math.Abs(a - b) < Stray);
    }

    /// <summary>
    /// Play returns s before r, because the loop starts at the second section played. So in the
    /// second row 2 and 6 belong to s, and 9 is r's note on beat 1 after the 8 beats of s.
    /// </summary>
    [Theory]
    [InlineData("p | . x . . |", "p end | . x |", "", "1 6 9 14")]
    [InlineData("p | . x . . | . . . . |", "", "p | . x |", "2 6 9")]
    public void ASectionLikeAnotherPlaysWhatItDoesntWriteAnew(string first, string ending, string anew, string beats)
    {
        var music = Play("section r 2", first, ending, "section s 2 like r", anew, "play r");
        Assert.Equal(beats.Split(' ').Select(float.Parse), Starts(music), (a, b) => Math.Abs(a - b) < Stray);
    }

    [Fact]
    public void WhatSoundsAtTheEndGoesOnAtTheBeginning()
    {
        // The note starts on the last beat and is held for 700 ms, but only 500 ms are left, so
        // its rest must sound at the loop's start.
        var music = Play("section s 1", "long | . . . C4 |");

        Assert.True(Loudest(music, 0, Beat) > 0.5f * Loudest(music, 3 * Beat, Beat));
        Assert.True(MathF.Abs(music[0] - music[^2]) < 0.1f * Loudest(music, 0, Beat));
    }

    [Fact]
    public void AnOpeningIsHeardOnceAndAChordGivesItsNotesInAnyKey()
    {
        var book = new SoundBook();
        book.Read("test.txt", [
            "sound tone", " tone sine C4 hold 150 decay 20",
            "music m", " tempo 120", " part p tone from C4",
            " section in 1", " p | C4 C4 C4 C4 |",
            " section s 2", " chords | C | Am |", " p | 1 - - b |", " open in", " play s s+2"]);
        var (packed, restart) = book.MakeMusic("m");
        float[] stereo = Samples.Unpack(packed);

        // The opening's 4 beats, two sections of 8, and the first section once more; the loop runs
        // from the second section through that repeat.
        Assert.Equal((4 + 16 + 8) * Beat * 2, stereo.Length);
        Assert.Equal((4 + 8) * Beat, restart);
        int[] heard = [.. Starts(stereo[..(2 * 20 * Beat)]).Skip(4).Select(beat => Semitones(stereo, (int)(beat * Beat)))];
        Assert.Equal([0, 4, 9, 4, 2, 6, 11, 6], heard);
    }

    [Fact]
    public void OnlyItsVolumeMakesASectionQuiet()
    {
        var music = Play("volume -15", "section loud 2", "p | C4 C4 C4 C4 |", "section s 2", "p | (C4) (C4) (C4) (C4) |",
            "section quiet 2 like loud", "volume -12", "play loud quiet");
        // The loop's order is quiet, s, loud. A volume of -12 dB is a factor of about 0.25, while
        // the notes in parentheses must come out nearly as loud as plain ones.
        float[] heard = [.. new[] { 0, 8, 16 }.Select(beat => Loudest(music, beat * Beat + Beat / 2, 2 * Beat))];
        Assert.InRange(heard[0] / heard[2], 0.18f, 0.35f);
        Assert.InRange(heard[1] / heard[2], 0.7f, 1.4f);
    }

    [Fact]
    public void AHeldNoteOfAChordMovesOnWithTheChords()
    {
        var book = new SoundBook();
        book.Read("test.txt", [
            "timbre tone", " tone sine C4 decay 20 sustained",
            "music m", " tempo 120", " part p tone from C5", " section s 4", " chords | C D | E |", " p | 1 - - - |", " play s"]);
        float[] stereo = book.Make("m");

        int[] heard = [.. new[] { 1, 3, 5, 7, 9, 11 }.Select(beat => Semitones(stereo, beat * Beat))];
        Assert.Equal([12, 14, 16, 16, 12, 14], heard);
    }

    /// <summary>The pitch that is heard at a frame, in semitones above middle C.</summary>
    static int Semitones(float[] stereo, int frame)
    {
        const int Frames = SampleRate.Hertz / 10;
        // Each rise through zero is one period, so 33 rises in a tenth of a second mean 330 Hz,
        // which rounds to 4 semitones.
        int rises = Enumerable.Range(frame + 200, Frames).Count(i => stereo[2 * i] < 0 && stereo[2 * i + 2] >= 0);
        return (int)MathF.Round(12 * MathF.Log2(rises * 10 / 261.63f));
    }

    static float[] Play(params string[] lines)
    {
        var book = new SoundBook();
        book.Read("test.txt", [
            "sound tick", " tone sine 500 decay 60",
            "sound long", " tone sine 500 hold 700 decay 700",
            "music m", " tempo 120", " part p tick", " part long long", .. lines.Select(line => " " + line), " play s"]);
        // The first section played is rendered before restart and again at the end. Cutting at
        // restart therefore leaves one full round of the loop, with that section last.
        var (stereo, restart) = book.MakeMusic("m");
        return Samples.Unpack(stereo[(2 * restart)..]);
    }

    static float Loudest(float[] stereo, int frame, int frames) => stereo.Skip(2 * frame).Take(2 * frames).Max(MathF.Abs);

    static IEnumerable<float> Starts(float[] stereo)
    {
        const int Slot = Beat / 100;
        var limit = 0.2f * Loudest(stereo, 0, stereo.Length);
        // Starting as quiet lets a note on frame 0 count. Later notes count only after a slot
        // below a fifth of the peak, so notes that run into each other are one start.
        var quiet = true;
        for (var frame = 0; frame + Slot <= stereo.Length / 2; frame += Slot)
        {
            var loud = Loudest(stereo, frame, Slot) > limit;
            if (loud && quiet) yield return (float)frame / Beat;
            quiet = !loud;
        }
    }
}
