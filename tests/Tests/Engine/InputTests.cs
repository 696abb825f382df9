/*
 * Queues a press and a release before any frame runs, and checks that the game sees the press in
 * one step and the release, at x 12, in the next.
 */
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Xunit;

namespace Velmorra.Tests.Engine;

public class InputTests : GameTest
{
    [Fact]
    public void APressAndReleaseWithinOneFrameAreSpreadOverTwo()
    {
        InputQueue.Press(10, 20);
        InputQueue.Release(12, 20);

        GameLoop.Step();
        Assert.True(Pointer.WentDown() && Pointer.IsHeld() && !Pointer.WentUp());

        GameLoop.Step();
        Assert.True(Pointer.WentUp() && !Pointer.IsHeld() && !Pointer.WentDown());
        Assert.Equal(12, Pointer.Position.X);
    }
}
