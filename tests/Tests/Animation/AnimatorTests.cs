/*
 * Checks how an Animator plays clips, raises events and gives back the properties it changed. The
 * constructor enters a box with the children Body and Lid and one animator with two layers, box as
 * layer 0 and glow as layer 1; the part names in the clips must match those children. Tests start
 * a state with Play, move time on with GameLoop.Step or Frames, then compare state names,
 * properties or the log hooked to the animator's events.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Xunit;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Tests.Animation;

public class AnimatorTests : GameTest
{
    static readonly Clip[] box =
    [
        new("idle"),
        new("crush", 0.3f) { Scale("", (0, 1), (0.3f, 0)), Activate("Body", (0.1f, false)), Event(0, "begin"), Event(0.2f, "late"), Event(0.1f, "early") },
        new("open") { MoveY("Lid", (0, 0), (0.2f, 20, Ease.Linear)), Then("opened") },
        new("opened", 1, loop: true) { MoveY("Lid", (0, 20)), Event(0.5f, "tick") },
        new("away") { Fade("Lid", (0, 0)), Above("ways back", 0, "idle") },
    ];
    static readonly Clip[] glow = [new("dark"), new("bright", 0.2f) { Fade("Body", (0, 0.5f)) }];

    readonly SpriteRenderer body = new() { Name = "Body" }, lid = new() { Name = "Lid" };
    readonly Animator animator = new(box, glow);
    readonly SceneObject thing;
    readonly List<string> log = [];

    public AnimatorTests()
    {
        animator.Event += log.Add;
        thing = Enter(new SceneObject("Box") { Components = { animator }, Children = { body, lid } });
    }

    [Fact]
    public void APlayedStateIsCurrentAtOnceAndItsTimeGoesOnPastOne()
    {
        Assert.Equal(("idle", 0), (animator.StateName(), animator.PlayingClips()));
        animator.Play("crush");
        Assert.Equal(("crush", 0f, 1), (animator.StateName(), animator.NormalizedTime(), animator.PlayingClips()));
        GameLoop.Step(0.1f);
        Assert.Equal(1 / 3f, animator.NormalizedTime(), 0.001f);
        animator.Keep("crush");
        Frames(40);
        Assert.True(animator.NormalizedTime() > 2);
        Assert.Equal(0, thing.Scale.X);
    }

    [Fact]
    public void WhatIsMissingIsASilentNoOp()
    {
        animator.Play("crush");
        animator.Play("nowhere");
        animator.Play("crush", layer: 4);
        Assert.Equal(("crush", false, ""), (animator.StateName(), animator.HasState("crush", 1), animator.StateName(7)));
        Assert.Equal(0, animator.GetNumber("none"));
    }

    [Fact]
    public void AFrameThatJumpsOverEventsRaisesThemAllInOrder()
    {
        // At speed 10 the step of 0.05 s covers 0.5 s, past the 0.3 s of crush, so its three
        // events fall into one frame and must come by time, not as listed. Later a step of 0.1 s
        // covers one full second of the looping opened, which gives one tick per step.
        animator.Speed = 10;
        animator.Play("crush");
        GameLoop.Step(0.05f);
        Assert.Equal(["begin", "early", "late"], log);
        log.Clear();
        animator.Play("opened");
        GameLoop.Step(0.1f);
        GameLoop.Step(0.1f);
        Assert.Equal(["tick", "tick"], log);
    }

    [Fact]
    public void EnablingPutsBackWhatWasChangedAndStartsTheDefaultState()
    {
        animator.Play("crush");
        Frames(30);
        Assert.False(body.Active);
        // No clip played here writes the Lid's alpha, so 0.3 has to outlive the restart while Body
        // and the scale go back.
        lid.Alpha = 0.3f;
        thing.Active = false;
        thing.Active = true;
        Assert.Equal(("idle", true, 1f, 0.3f), (animator.StateName(), body.Active, thing.Scale.X, lid.Alpha));
    }

    [Fact]
    public void AStateThatEndsIsFollowedByTheNextWithTheTimeThatIsLeft()
    {
        animator.Play("open");
        GameLoop.Step(0.1f);
        Assert.Equal(10, lid.Y, 0.01f);
        // These two steps bring the time to 0.3 s. The clip open ends at its last key, 0.2 s, and
        // the 0.1 s left over goes to opened, whose length is 1.
        GameLoop.Step(0.1f);
        GameLoop.Step(0.1f);
        Assert.Equal(("opened", 20f), (animator.StateName(), lid.Y));
        Assert.Equal(0.1f, animator.NormalizedTime(), 0.001f);
        animator.Play("idle");
        Assert.Equal(0, lid.Y);
    }

    [Fact]
    public void AChangedNumberActsAtTheNextQuery()
    {
        animator.Play("away");
        GameLoop.Step();
        Assert.Equal(0, lid.Alpha);
        // No step follows, so the switch (1 is above 0) must be done by the time StateName
        // answers; the tuple reads the alpha after it.
        animator.SetNumber("ways back", 1);
        Assert.Equal(("idle", 1f), (animator.StateName(), lid.Alpha));
    }

    [Fact]
    public void LayersPlaySideBySide()
    {
        animator.Play("crush");
        animator.Play("bright", 1);
        GameLoop.Step(0.1f);
        Assert.Equal((0.5f, false), (body.Alpha, body.Active));
        animator.Play("dark", 1);
        Assert.Equal((1f, "crush"), (body.Alpha, animator.StateName()));
    }
}
