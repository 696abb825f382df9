/*
 * Checks that SafeAreaMargin and SafeArea keep bars and panels clear of the screen's unsafe edges,
 * and that they go back when those edges vanish. Everything hangs under a Canvas, so pixels are
 * divided by its scale, here 1.5.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Tests.Data.Spec;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public class SafeAreaTests : SpecTest
{
    /// <summary>A phone of 1080 x 2400, which shows 720 x 1600 units.</summary>
    [Theory]
    [InlineData("", 40, 20, 0.975f)]
    [InlineData("1|1|0.5", 40, 20, 0.975f)]
    [InlineData("1|1|0|1", 0, 40, 1)]
    public void BarsAndPanelsKeepClearOfANotch(string ratio, float top, float bottom, float high)
    {
        if (ratio != "") Load(("option", $$"""[{"option_id":"SAFE_AREA_MARGIN_RATIO","option_value":"{{ratio}}"}]"""));
        Screen.SetSize(1080, 2400);
        // This leaves 60 pixels at the bottom and 120 at the top, which are 40 and 80 units. A
        // ratio of 0.5 turns them into 20 and 40.
        Screen.SafeArea = new(0, 60, 1080, 2220);
        var upper = new Rect(720, 96) { Anchors = Anchors.Top, Y = -60, Components = { new SafeAreaMargin(Edge.Top) } };
        var lower = new Rect(720, 132) { Anchors = Anchors.Bottom, Y = 66, Components = { new SafeAreaMargin(Edge.Bottom) { IsExtend = true } } };
        var panel = new Rect { Anchors = Anchors.Fill, Components = { new SafeArea() } };
        var open = new Rect { Anchors = Anchors.Fill, Components = { new SafeArea { isControlTop = false } } };
        Enter(new Rect { Components = { new Canvas() }, Children = { upper, lower, panel, open } });
        Frames(2);

        Assert.Equal((-60 - top, 96), (upper.AnchoredPosition.Y, upper.Height));
        Assert.Equal((132 + bottom, 0), (lower.Height, lower.Margins.Bottom));
        // Anchors are shares of the height: 1 - 0.5 * 120 / 2400 = 0.975.
        Assert.Equal(high, panel.Anchors.High.Y, 4);
        Assert.Equal((panel.Anchors.Low, 1), (open.Anchors.Low, open.Anchors.High.Y));

        // No safe area is set for the new size, so all margins must be gone again.
        Screen.SetSize(720, 1280);
        Frames(2);
        Assert.Equal((-60, 132, new Vector2(720, 1280)), (upper.AnchoredPosition.Y, lower.Height, panel.Size));
    }
}
