/*
 * Checks the arithmetic and batching behind a drawn frame, without opening a window. ViewArea fits
 * a fixed screen into a window of another shape, and DrawPlan turns the quads of a DrawList into
 * few calls. FramePacer counts time in steps of a sixtieth of a second.
 */
using System.Diagnostics;
using System.Numerics;
using Velmorra.Engine.Graphics;
using Velmorra.Platform;
using Xunit;

namespace Velmorra.Tests.Platform;

public sealed class ViewTests
{
    static readonly Vector2 screen = new(720, 1280);

    [Theory]
    [InlineData(720, 1280, 0, 0, 0, 1280)]
    [InlineData(1000, 640, 320, 640, 0, 0)]
    [InlineData(1000, 640, 500, 320, 360, 640)]
    [InlineData(360, 1000, 0, 820, 0, 0)]
    public void TheBarsDoNotMoveThePointer(int width, int height, float x, float y, float screenX, float screenY)
    {
        // In a window of 1000 x 640 the scale is 0.5, so the screen is 360 wide between bars of
        // 320. Pointer (500, 320) becomes (180 / 0.5, 320 / 0.5) = (360, 640), with y counted from
        // the bottom.
        var area = ViewArea.Fit(screen, width, height);
        var place = area.ToScreen(x, y, height);

        Assert.InRange(Vector2.Distance(place, new(screenX, screenY)), 0, 0.01f);
        Assert.InRange(Vector2.Distance(area.FromScreen(place, height), new(x, y)), 0, 0.01f);
    }

    /// <summary>
    /// What lies beside the screen is drawn in the same width on both sides. If one bar were wider, a line of pixels would stay
    /// empty.
    /// </summary>
    [Theory]
    [InlineData(400, 900)]
    [InlineData(1601, 1000)]
    [InlineData(721, 1280)]
    public void BothBarsAreAsWide(int width, int height)
    {
        // A window 721 wide has one pixel too many for a width of 720, which two equal bars can't
        // share, so the area must take an odd width.
        var area = ViewArea.Fit(screen, width, height);
        Assert.Equal((width, height), (2 * area.X + area.Width, 2 * area.Y + area.Height));
    }

    [Fact]
    public void PagesEffectsAndMaskedPicturesShareDrawCalls()
    {
        var list = new DrawList();
        var pages = Enumerable.Range(0, 4).Select(_ => new TexturePage(4, 4)).ToArray();
        for (int i = 0; i < 100; i++)
            Quad(new(pages[i % 4], (Blend)(i % 2), i % 3 == 0 ? MaskUse.Inside : MaskUse.None, i % 5 == 0 ? Effect.Grey : Effect.None, 1));
        var clip = new ClipRect(0, 0, 100, 100);
        for (int i = 0; i < 100; i++) Quad(new(pages[i % 4], Clip: clip));

        var plan = new DrawPlan();
        plan.Build(list);

        Assert.Equal([null, clip], plan.Calls.Select(call => call.Clip));
        // Each quad has 6 indices, so 100 quads make 600. Only the clip splits them into two
        // calls.
        Assert.Equal([600, 600], plan.Calls.Select(call => call.IndexCount));
        // Marks has four entries for each quad, and the low byte tells its page within the call.
        Assert.Equal([0u, 1u, 2u, 3u], Enumerable.Range(0, 4).Select(i => plan.Marks[i * 4] & 255));

        void Quad(DrawState state) => list.Quad(state, new(0, 0), new(8, 0), new(8, 8), new(0, 8), new(0, 0, 1, 1), 0);
    }

    [Fact]
    public void FramesKeepTheirBeat()
    {
        var pacer = new FramePacer();
        var real = Stopwatch.StartNew();
        var counted = TimeSpan.Zero;
        for (int i = 0; i < 20; i++)
        {
            if (i == 10) Thread.Sleep(50);
            counted += pacer.Wait();
        }
        // The count may run ahead by one frame, about 17 ms.
        Assert.InRange((real.Elapsed - counted).TotalMilliseconds, -17, 40);
        Assert.Equal(0, counted.TotalSeconds * 60 % 1, 0.001);
    }
}
