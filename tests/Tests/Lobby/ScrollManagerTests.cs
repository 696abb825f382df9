using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.Lobby;

public class ScrollManagerTests
{
    /// <summary>Places on the strip go from 0 to 1, a page being 0.25; ways are those of the finger.</summary>
    [Theory]
    [InlineData(0.5f, 0.45f, 150, 0.2f, 1)] // a flick to the right shows the page on the left
    [InlineData(0.5f, 0.55f, -150, 0.2f, 3)]
    [InlineData(0.5f, 0.47f, 80, 0.2f, 2)] // too short for a flick
    [InlineData(0, -0.02f, 150, 0.2f, 0)] // there is nothing beyond the ends
    [InlineData(1, 1.02f, -150, 0.2f, 4)]
    [InlineData(0.5f, 0.36f, 400, 0.5f, 1)] // a slow drag goes to the nearest
    [InlineData(0.5f, 0.40f, 300, 0.5f, 2)]
    [InlineData(0.5f, 0.2f, 900, 1.5f, 1)] // however far it went
    [InlineData(0.25f, 0.375f, -360, 0.5f, 2)] // right between two
    public void ADragEndsOnAPage(float from, float at, float way, float seconds, int page) =>
        Assert.Equal(page, ScrollManager.PageAfter(from, at, way, seconds));
}
