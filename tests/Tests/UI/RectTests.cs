/*
 * Checks the arithmetic of Rect and its layout components by building small trees, bringing them
 * in with Enter and comparing places with sums that can be done by hand. Places count from the
 * parent's pivot, which is its middle unless set. Anchors, insets and RelativePosition are read
 * straight away, the layouts only after GameLoop.Step.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public class RectTests : GameTest
{
    [Fact]
    public void AControlKeepsItsPlaceAtTheAnchorWhenTheParentChanges()
    {
        var badge = new Rect(40, 20) { Anchors = Anchors.TopRight, X = -30, Y = -10 };
        var bar = new Rect { Pivot = new(0, 0), Anchors = Anchors.BottomEdge, Margins = new(10, 0, 30, -50) };
        var panel = Enter(new Rect(400, 200) { Children = { badge, bar } });
        Assert.Equal((170, 90), (badge.X, badge.Y));
        // Margins shorten the stretched side: 400 - 10 - 30 = 360. Both vertical anchors lie on
        // the bottom edge, so a top margin of -50 gives a height of 50.
        Assert.Equal((new Vector2(360, 50), -190, -100), (bar.Size, bar.X, bar.Y));

        panel.Size = new(600, 100);
        Assert.Equal((270, 40, 40, 20), (badge.X, badge.Y, badge.Width, badge.Height));
        Assert.Equal((new Vector2(560, 50), -290, -50), (bar.Size, bar.X, bar.Y));

        // A new pivot renumbers the children's places but leaves their anchored positions alone.
        // The panel's right edge is now at 600, so X is 600 - 30.
        panel.Pivot = new(0, 1);
        Assert.Equal((new Vector2(-30, -10), 570), (badge.AnchoredPosition, badge.X));
    }

    [Fact]
    public void AThingStaysAtItsPointOfARectangleThatGrows()
    {
        var mark = new SceneObject();
        var bar = Enter(new Rect(100, 40)
        {
            Pivot = new(0, 0.5f), Components = { new RelativePosition { targetRectTransform = mark, pivot = new(1, 0.5f), offset = new(-6, 2) } },
            Children = { mark },
        });
        Assert.Equal((94, 2), (mark.X, mark.Y));
        bar.Size = new(300, 60);
        Assert.Equal((294, 2), (mark.X, mark.Y));
    }

    [Theory]
    [InlineData(Edge.Left, 0.5f, -150 + 20 + 40)]
    [InlineData(Edge.Left, 0f, -150 + 20)]
    [InlineData(Edge.Right, 0.5f, 150 - 20 - 40)]
    [InlineData(Edge.Right, 0f, 150 - 20 - 80)]
    public void AnInsetCountsFromTheParentsEdge(Edge edge, float pivot, float x)
    {
        var control = new Rect(30, 30) { Pivot = new(pivot) };
        Enter(new Rect(300, 100) { Children = { control } });

        // The 80 becomes the width, while the height stays 30. From the right with pivot 0.5, X is
        // 150 - 20 - 40 = 90.
        control.SetInset(edge, 20, 80);

        Assert.Equal((x, 80, 30), (control.X, control.Width, control.Height));
    }

    [Theory]
    [InlineData(720, 1280, 720, 1280)]
    [InlineData(720, 1600, 720, 1600)]
    [InlineData(1080, 1440, 960, 1280)]
    public void ACanvasAlwaysHasRoomForTheReferenceScreen(float screenWidth, float screenHeight, float width, float height)
    {
        try
        {
            Screen.SetSize(screenWidth, screenHeight);
            var corner = new Rect(10, 10) { Anchors = Anchors.BottomLeft, Pivot = default };
            var canvas = Enter(new Rect { Layer = Layers.Screen, Components = { new Canvas() }, Children = { corner } });

            // The smaller scale decides. For 720 x 1280 units, 1080 x 1440 pixels allow 1.5 and
            // 1.125, so the width is 1080 / 1.125 = 960.
            Assert.Equal(new Vector2(width, height), canvas.Size);
            Assert.Equal(0, corner.WorldArea.X, 3);
            Assert.Equal(10 * screenHeight / height, corner.WorldArea.Width, 3);
        }
        finally { Screen.SetSize(Screen.ReferenceWidth, Screen.ReferenceHeight); }
    }

    [Fact]
    public void ALayoutThatIsOnForOneFrameArrangesOnceAndFitsItsContent()
    {
        var group = new VerticalLayout { Spacing = 10, Padding = new(5), FitsHeight = true };
        var second = new Rect(50, 30);
        var list = Enter(new Rect(100, 0) { Components = { group }, Children = { new Rect(50, 20), new Rect(9, 9) { Active = false }, second } });
        GameLoop.Step();
        // Padding, rows and one gap make 5 + 20 + 10 + 30 + 5. The inactive child adds neither
        // height nor a gap.
        Assert.Equal(70, list.Height);
        Assert.Equal(-35 + 5 + 15, second.Y);

        group.IsOn = false;
        second.Height = 100;
        GameLoop.Step();
        Assert.Equal(70, list.Height);
        // A direct call arranges even while the layout is off: 5 + 20 + 10 + 100 + 5 = 140.
        group.Arrange();
        Assert.Equal(140, list.Height);
    }

    [Fact]
    public void ARowInAListThatGivesItItsWidthIsInPlaceAtOnce()
    {
        var thing = new Rect(20, 20);
        var row = new Rect(0, 20) { Components = { new HorizontalLayout { Along = 0.5f } }, Children = { thing } };
        Enter(new Rect(100, 50) { Components = { new VerticalLayout { Stretches = true } }, Children = { row } });
        GameLoop.Step();
        Assert.Equal((100, 0), (row.Width, thing.X));
    }
}
