/*
 * Checks that the gift box raises its "Open" event once, in the opening animation and not in the
 * idle one, and that the lid is invisible afterwards.
 */
using Velmorra.Engine.Drawing;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public class GiftBoxTests : GameTest
{
    [Fact]
    public void TheContentsComeOutOnceAndTheLidIsGone()
    {
        var box = Enter(new GiftBox(2));
        var lid = (Visual)box.Find("Box/Parts/Top/Lid")!;
        var told = new List<string>();
        box.Animator.Event += told.Add;
        box.Animator.Play("Idle");
        Frames(200);
        Assert.Empty(told);
        Assert.Equal(1, lid.Alpha);
        box.Animator.Play("Open");
        Frames(200);
        Assert.Equal(["Open"], told);
        Assert.Equal(0, lid.Alpha);
    }
}
