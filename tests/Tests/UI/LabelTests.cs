/*
 * Checks how labels treat markup, terms without a translation and text that needs more than one
 * line.
 */
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public class LabelTests : GameTest
{
    /// <summary>
    /// A line break counts as one character, so "two&lt;br&gt;lines" has 3 + 1 + 5. A tag that
    /// isn't known is plain text, and its 9 characters count.
    /// </summary>
    [Theory]
    [InlineData("plain", 5)]
    [InlineData("<color=#ff0000>red</color> and <b>bold</b>", 12)]
    [InlineData("<size=130%><color=#fff461>3</color><size=100%>/5", 3)]
    [InlineData("1 < 2 <3 <unknown>", 18)]
    [InlineData("two<br>lines", 9)]
    public void TagsAreNotCounted(string text, int visible) => Assert.Equal(visible, Markup.VisibleLength(text));

    [Fact]
    public void ATermWithoutATextShowsItselfWithItsParametersFilledIn()
    {
        var label = new Label(Look.Body) { Term = "No {thing} here" }.With("thing", "text");
        Assert.Equal("No text here", label.Text);
    }

    [Fact]
    public void ALabelThatFitsItsTextGrowsWithIt()
    {
        var label = new Label(Look.Body, "short") { Width = 200, FitsText = true };
        float one = label.Height;
        label.Text = "a text that takes more than a single line";
        // The width stays fixed and the text wraps, so at least two lines are needed.
        Assert.Equal((200, true), (label.Width, label.Height > 1.9f * one));
    }
}
