/*
 * Checks how text is broken into lines, balanced, shrunk to fit and cached. The tests go through
 * the static TextPainter, whose cache they share, and ask LineBreak directly about pairs of
 * letters. Widths are mostly compared with limits or with a measured width, so that the tests
 * don't depend on a font's exact metrics.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Xunit;

namespace Velmorra.Tests.Graphics;

public sealed class TextTests : GameTest
{
    static readonly TextStyle style = new() { Size = 20, LineHeight = 1 };

    /// <summary>
    /// A width of 0 sets no limit: the four words stay on one line at 0 but need two at 120. Empty
    /// text still counts as one line.
    /// </summary>
    [Theory]
    [InlineData("one", 0, 0, 1)]
    [InlineData("one two three four", 0, 0, 1)]
    [InlineData("one two three four", 120, 0, 2)]
    [InlineData("one\ntwo", 0, 0, 2)]
    [InlineData("パズル", 1, 0, 3)] // so narrow that every font breaks it after each letter
    [InlineData("100枚", 48, 0, 1)] // a number stays with what it counts
    [InlineData("", 100, 0, 1)]
    public void LinesBreakWhereTheyMust(string text, float width, float height, int lines) =>
        Assert.Equal(lines, TextPainter.Get(text, style, width, height).LineCount);

    /// <summary>Japanese has no spaces: a particle and the end of a verb stay with their word.</summary>
    [Theory]
    [InlineData("箱で", false)]
    [InlineData("ギが", false)]
    [InlineData("見た", false)]
    [InlineData("には", false)]
    [InlineData("です", false)]
    [InlineData("もう", false)]
    [InlineData("をは", true)]
    [InlineData("で遊", true)]
    [InlineData("、で", true)]
    public void JapaneseLinesEndAfterAParticle(string letters, bool isPlaceForAnEnd) =>
        Assert.Equal(isPlaceForAnEnd, !LineBreak.IsInWord(letters[0], letters[1]));

    [Theory]
    [InlineData(TextAlign.Left)]
    [InlineData(TextAlign.Center)]
    public void NoWordIsLonelyInTheLastLine(TextAlign align)
    {
        const string Text = "Every level you win brings you a new star";
        float whole = TextPainter.Measure(Text, style).X;

        // At nine tenths of its full width the text needs two lines. Filling the first would leave
        // little for the second, so the widest line may take only three quarters of the limit: 0.9
        // * 0.75 = 0.675.
        var even = TextPainter.Measure(Text, style with { Align = align }, whole * 0.9f);

        Assert.Equal(2 * style.Size, even.Y);
        Assert.InRange(even.X, 1, whole * 0.675f);
    }

    [Theory]
    [InlineData("Incomprehensibilities", 120, 0, true)]
    [InlineData("Six words in one small box", 90, 30, true)]
    [InlineData("Six words in one long line", 150, 0, false)]
    public void WhatIsTooLargeShrinks(string text, float width, float height, bool wrap)
    {
        var size = TextPainter.Measure(text, style with { Wrap = wrap }, width, height);

        Assert.InRange(size.X, 1, width + 0.1f);
        // A height of 0 means no limit, so there is nothing to compare.
        if (height > 0) Assert.InRange(size.Y, 1, height + 0.1f);
    }

    [Fact]
    public void KeptTextsAreForgottenBeforeTheyFillTheMemory()
    {
        var large = style with { Size = 200 };
        var first = TextPainter.Get("first", large);
        // The copied style is equal in value, so it must find the kept text.
        Assert.Same(first, TextPainter.Get("first", large with { }));

        for (int i = 0; i < 200; i++) TextPainter.Get($"text {i}", large);
        Assert.False(first.IsGone, "a text vanished in the frame that shows it");
        // Texts are dropped in the step between frames, so one fetched earlier in a frame can
        // still be drawn.
        GameLoop.Step();

        Assert.True(first.IsGone);
        Assert.False(TextPainter.Get("first", large).IsGone);
    }
}
