/*
 * Drags handles with a simulated pointer and checks how their target window is resized or moved.
 * `Drag` builds the window, binds the handle to it, presses in the middle of the screen and moves,
 * all before it returns. The pointer stays pressed afterwards.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class HandleTests : GameTest
{
    /// <summary>Drags the handle of a window of 300 x 200 in the middle of the screen by x and y. Returns the window.</summary>
    static Rect Drag(Component handle, Action<Rect> bind, float x, float y, float pivot = 0.5f)
    {
        var grip = new Rect(40, 40) { CatchesTouches = true, Components = { new EventTrigger(), handle } };
        // The offset cancels the pivot: with pivot 0 the window lies at -150, -100 and is still
        // centred, so its area begins at 210, 540 for any pivot.
        var window = new Rect(300, 200) { Pivot = new(pivot), X = (pivot - 0.5f) * 300, Y = (pivot - 0.5f) * 200, Children = { grip } };
        bind(window);
        Enter(new Rect { Layer = Layers.Screen, Components = { new Canvas() }, Children = { window } });
        GameLoop.Step();
        InputQueue.Press(360, 640);
        InputQueue.MoveTo(360 + x, 640 + y);
        GameLoop.Step();
        return window;
    }

    /// <summary>
    /// Only the handle's own edges follow the pointer. Width and height stay between 50 and 800:
    /// 300 - 280 would be 20 but gives 50, and 200 + 700 gives 800.
    /// </summary>
    [Theory]
    [InlineData(HandlerType.Right, 30, 10, 210, 540, 330, 200)]
    [InlineData(HandlerType.Right, -280, 0, 210, 540, 50, 200)]
    [InlineData(HandlerType.Bottom, 30, -20, 210, 520, 300, 220)]
    [InlineData(HandlerType.TopLeft, -40, 25, 170, 540, 340, 225)]
    [InlineData(HandlerType.TopRight, 0, 700, 210, 540, 300, 800)]
    public void TheEdgesOppositeTheHandleStay(HandlerType type, float dx, float dy, float x, float y, float width, float height)
    {
        foreach (float pivot in new[] { 0.5f, 0, 1 })
        {
            // Without a reset, the window and the held pointer of the previous pivot would still
            // be there.
            GameLoop.Reset();
            var handle = new FlexibleResizeHandler { Type = type };
            var area = Drag(handle, window => handle.Target = window, dx, dy, pivot).WorldArea;
            Assert.Equal((x, y, width, height), (area.X, area.Y, area.Width, area.Height));
        }
    }

    [Fact]
    public void ADragHandleMovesItsTargetWithThePointer()
    {
        var handle = new FlexibleDraggableObject();
        var window = Drag(handle, target => handle.Target = target, 25, -40);
        Assert.Equal(new Vector3(25, -40, 0), window.Position);
    }
}
