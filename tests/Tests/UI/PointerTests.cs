/*
 * Checks which element receives a touch and which kinds of event it becomes. A Taker writes each
 * event it accepts into a shared log, Area wraps one in a square of 200 units, and Play sends
 * events one frame at a time, so the log shows both receiver and order. Areas entered later lie in
 * front of earlier ones. The other tests go through buttons, a text field or a plain poll of the
 * pointer.
 */
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public class PointerTests : GameTest
{
    readonly List<string> log = [];

    sealed class Taker(string name, List<string> log, params PointerKind[] kinds) : Component, IPointerTaker
    {
        public bool Takes(PointerKind kind) => kinds.Contains(kind);
        public void OnPointer(in PointerEvent e) => log.Add(e.Kind == PointerKind.Drag ? $"{name}.Drag {e.Movement.X}" : $"{name}.{e.Kind}");
    }

    Rect Area(string name, params PointerKind[] kinds) => new(200, 200) { CatchesTouches = true, Components = { new Taker(name, log, kinds) } };

    static void Play(params (InputKind Kind, float X)[] events)
    {
        foreach (var (kind, x) in events)
        {
            // X is measured from the middle of the screen, so an area in the middle reaches from
            // -100 to 100.
            InputQueue.Add(new(kind, new(360 + x, 640)));
            GameLoop.Step();
        }
    }

    [Fact]
    public void TheFrontMostCatcherOrItsNearestAncestorThatTakesTheKindGetsAnEvent()
    {
        var inner = Area("inner", PointerKind.Down, PointerKind.Up);
        var outer = Area("outer", PointerKind.Down, PointerKind.Click);
        outer.Children.Add(inner);
        // This area takes the same kinds but lies behind. A kind that inner doesn't take goes up
        // to outer, not through to here.
        Enter(Area("behind", PointerKind.Down, PointerKind.Click, PointerKind.Up));
        Enter(outer);

        Play((InputKind.PointerDown, 0), (InputKind.PointerUp, 5));

        Assert.Equal(["inner.Down", "inner.Up", "outer.Click"], log);
    }

    [Fact]
    public void APressEndsInAClickOnlyOnTheSameElement()
    {
        Enter(Area("a", PointerKind.Down, PointerKind.Up, PointerKind.Click, PointerKind.Leave, PointerKind.Return));
        // Both 150s lie outside the area and 50 inside. The release outside still brings Up to the
        // pressed element, but no Click.
        Play((InputKind.PointerDown, 0), (InputKind.PointerMove, 150), (InputKind.PointerMove, 50), (InputKind.PointerMove, 150), (InputKind.PointerUp, 150));
        Assert.Equal(["a.Down", "a.Leave", "a.Return", "a.Leave", "a.Up"], log);
    }

    /// <summary>On a slow machine, the hand is already over the next button when the click before is handled.</summary>
    [Fact]
    public void AQuickClickElsewhereIsNoSecondClick()
    {
        // The full name is needed because DoubleClick alone means the inherited method here.
        Enter(new Button(null, 100, 80) { X = -200, Clicked = Velmorra.Engine.UI.DoubleClick.Expect });
        Enter(new Button(null, 100, 80) { X = 200, Clicked = () => log.Add("next") });
        GameLoop.Step();
        // Both clicks are queued before any frame runs. The second hits another button, so it must
        // not be swallowed as the rest of a double click.
        foreach (int x in (int[])[160, 560])
        {
            InputQueue.MoveTo(x, 640);
            InputQueue.Press(x, 640);
            InputQueue.Release(x, 640);
        }
        Frames(6);
        Assert.Equal(["next"], log);
    }

    /// <summary>The second click doesn't take the cursor out of the field that the first one has brought.</summary>
    [Fact]
    public void AfterADoubleClickThePlayerCanTypeAtOnce()
    {
        var field = Enter(new TextField(300, 60) { Y = -200 });
        var open = Enter(new Button(null, 100, 80) { Clicked = () => { field.Focus(); Velmorra.Engine.UI.DoubleClick.Expect(); } });
        GameLoop.Step();
        // The second click lands on the button, outside the field. Normally that would end the
        // editing.
        DoubleClick(open);
        Assert.True(field.IsFocused);
    }

    [Fact]
    public void ADragBeginsAfterTenUnitsLosesNoMovementAndCancelsTheClick()
    {
        var list = Area("list", PointerKind.DragBegin, PointerKind.Drag, PointerKind.DragEnd);
        list.Children.Add(Area("item", PointerKind.Down, PointerKind.Up, PointerKind.Click));
        Enter(list);

        // At 9 units nothing happens yet. At 30 the drag begins: the item gets Up, and the list's
        // first movement is the full 30, counted from the press. Going back to 25 gives -5, and no
        // Click follows.
        Play((InputKind.PointerDown, 0), (InputKind.PointerMove, 9), (InputKind.PointerMove, 30), (InputKind.PointerMove, 25), (InputKind.PointerUp, 25));

        Assert.Equal(["item.Down", "item.Up", "list.DragBegin", "list.Drag 30", "list.Drag -5", "list.DragEnd"], log);
    }

    /// <summary>
    /// In a window of another shape, what fills the screen goes on beside it, like the dark behind a popup. Lists end at the screen's edge, and
    /// buttons that have slid off the screen lie there unseen.
    /// </summary>
    [Theory]
    [InlineData(-700, 640)]
    [InlineData(720, 640)]
    [InlineData(360, -300)]
    [InlineData(360, 1280)]
    public void BesideTheScreenLiesOnlyWhatFillsIt(float x, float y)
    {
        Rect dark = Area("dark", PointerKind.Click), list = Area("list", PointerKind.Click), column = Area("column", PointerKind.Click);
        // The page is as large as the screen too, but it sits in a clip area and so ends at the
        // edge.
        Rect button = Area("button", PointerKind.Click), page = Area("clipped page", PointerKind.Click);
        (dark.Size, page.Size) = (Screen.Size, Screen.Size);
        (list.Width, column.Height) = (Screen.Width, Screen.Height);
        (button.X, button.Y) = (x - 360, y - 640);
        // The dark is entered first, so the others lie in front of it and would get the click if
        // they reached there.
        foreach (var part in (Rect[])[dark, list, column, button, new(720, 1280) { Components = { new ClipArea() }, Children = { page } }]) Enter(part);
        GameLoop.Step();

        // A swipe of length 0 is a tap. The positions 720 and 1280 are already outside, because
        // the screen ends just before them.
        Swipe(new(x, y), 0, rest: 1);

        Assert.Equal(["dark.Click"], log);
    }

    [Fact]
    public void WithoutItsEventSystemASceneHearsNothingButPollingGoesOn()
    {
        Enter(Area("a", PointerKind.Down));
        GameLoop.Step();
        // The first frame has run with the event system on. Without it no element is told of the
        // press, but Pointer must still see it.
        Scenes.Active.Find("EventSystem")!.Active = false;

        InputQueue.Press(360, 640);
        GameLoop.Step();

        Assert.Empty(log);
        Assert.True(Pointer.WentDown());
    }

    [Fact]
    public void WhatLiesInFrontIsDecidedAsInThePicture()
    {
        var group = new Group();
        var canvas = new Canvas { SortingOrder = 5 };
        // The child reaches over the point touched, but the clip area shows only 85 to 95 of it.
        // Though it comes last, it must get nothing.
        var clipped = new Rect(10, 10) { X = 90, Components = { new ClipArea() }, Children = { Area("clipped", PointerKind.Down) } };
        Enter(new Rect
        {
            Components = { new Canvas() },
            Children = { new Rect { Components = { canvas, group }, Children = { Area("high", PointerKind.Down) } }, Area("low", PointerKind.Down), clipped },
        });

        // The sorting order of 5 puts "high" in front, although "low" comes later among the
        // children. Turning off touches on the group or on the canvas lets them through to "low".
        Play((InputKind.PointerDown, 0), (InputKind.PointerUp, 0));
        group.TakesTouches = false;
        Play((InputKind.PointerDown, 0), (InputKind.PointerUp, 0));
        group.TakesTouches = true;
        canvas.TakesTouches = false;
        Play((InputKind.PointerDown, 0), (InputKind.PointerUp, 0));

        Assert.Equal(["high.Down", "low.Down", "low.Down"], log);
    }
}
