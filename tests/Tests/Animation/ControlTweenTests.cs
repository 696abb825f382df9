/*
 * Checks that tweens and animator clips can drive UI controls: the anchored position and size of a
 * Rect, and the alpha of a Group component on it.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Animation;

public class ControlTweenTests : GameTest
{
    [Fact]
    public void ControlsMoveByTheirAnchorsAndFadeAsAGroup()
    {
        var group = new Group { Alpha = 0 };
        var panel = new Rect(100, 50) { Anchors = Anchors.TopLeft, Components = { group } };
        Enter(new Rect(400, 400) { Children = { panel } });
        panel.MoveAnchoredTo(new(30, -20), 0.1f);
        panel.SizeTo(new(200, 60), 0.1f);
        group.FadeTo(1, 0.1f).With(Ease.Linear);
        GameLoop.Step(0.05f);
        Assert.Equal(0.5f, group.Alpha, 0.001f);
        // Takes over X halfway through the first move, which must still bring Y to -20; hence the
        // mixed result (70, -20).
        panel.MoveAnchoredXTo(70, 0.1f);
        Frames(10);
        Assert.Equal((new Vector2(70, -20), new Vector2(200, 60), 1f), (panel.AnchoredPosition, panel.Size, group.Alpha));
    }

    [Fact]
    public void AnAnimatorFadesAGroupThatNobodyHasTouched()
    {
        var group = new Group();
        // The empty part name addresses the object that holds the animator, here the Rect with the
        // group.
        Enter(new Rect { Components = { group, new Animator([new Clip("Away") { ClipParts.FadeGroup("", (0, 1), (0.1f, 0)) }]) } });
        Frames(10);
        Assert.Equal(0, group.Alpha);
    }
}
