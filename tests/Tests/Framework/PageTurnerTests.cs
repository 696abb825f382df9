using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class PageTurnerTests
{
    const float Width = 1000;

    /// <summary>The distance (way) is positive when the finger moves to the right.</summary>
    [Theory]
    [InlineData(5, 2, 150, 0.2f, 1)] // a flick to the right shows the page on the left
    [InlineData(5, 2, -150, 0.2f, 3)]
    [InlineData(5, 2, 80, 0.2f, 2)] // too short for a flick
    [InlineData(5, 0, 150, 0.2f, 0)] // there is nothing beyond the ends
    [InlineData(5, 4, -150, 0.2f, 4)]
    [InlineData(5, 2, 560, 0.5f, 1)] // a slow drag goes to the nearest page
    [InlineData(5, 2, 400, 0.5f, 2)]
    [InlineData(5, 4, 3200, 1.5f, 1)] // however far it went
    [InlineData(1, 0, -700, 0.5f, 0)] // one page stays where it is
    [InlineData(1, 0, -150, 0.2f, 0)]
    public void ADragEndsOnAPage(int pages, int from, float way, float seconds, int page)
    {
        var turner = new PageTurner(pages, from);
        turner.BeginDrag();
        turner.Drag(way, Width);
        turner.Move(seconds);
        turner.EndDrag();
        for (int i = 0; i < 60; i++) turner.Move(1 / 60f);

        Assert.Equal((page, page), (turner.Target, turner.Place));
    }
}
