/*
 * Checks tweens and sequences on a single sprite that the constructor enters. Tests start tweens
 * through the sprite's methods, move time with fixed steps and compare the property as well as the
 * log, which callbacks fill, so both the value and the silence or order of callbacks are covered.
 * Tweens of one property compete and the later one wins, which several tests rely on.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Xunit;

namespace Velmorra.Tests.Animation;

public class TweenTests : GameTest
{
    readonly SpriteRenderer thing;
    readonly List<string> log = [];

    public TweenTests() => thing = Enter(new SpriteRenderer());

    [Theory]
    [InlineData(0)]
    [InlineData(0.15f)]
    [InlineData(0.25f)]
    public void ATweenIsDoneWhenAWaitOfEqualLengthResumes(float seconds)
    {
        var host = thing.Add(new Host());
        host.Run(Steps());
        // Stops at the step in which the wait resumes, so the logged value and thing.X belong to
        // the same frame. A tween ending after the coroutine would log a smaller x.
        for (int i = 0; i < 60 && log.Count == 0; i++) GameLoop.Step(1 / 60f);
        Assert.Equal([$"x {thing.X}"], log);
        Assert.Equal(10, thing.X);

        IEnumerator<Wait> Steps()
        {
            thing.MoveXTo(10, seconds);
            yield return Wait.Seconds(seconds);
            log.Add($"x {thing.X}");
        }
    }

    [Fact]
    public void AStartValueIsReadWhenThePartOfASequenceBegins()
    {
        new Sequence().Append(thing.MoveXTo(10, 0.1f).With(Ease.Linear)).Append(thing.MoveXTo(0, 0.1f).With(Ease.Linear))
            .Join(thing.MoveYTo(8, 0.2f).With(Ease.Linear))
            .Call(() => log.Add("end"));
        GameLoop.Step(0.05f);
        Assert.Equal(5, thing.X, 0.001f);
        // At 0.15 s the second part is half done: X went from 10, read when that part began, back
        // to 5, and the joined Y has covered 0.05 of 0.2 s, so 2 of 8.
        GameLoop.Step(0.1f);
        Assert.Equal(new Vector3(5, 2, 0), thing.Position);
        Assert.Empty(log);
        GameLoop.Step(0.1f);
        GameLoop.Step(0.05f);
        Assert.Equal(new Vector3(0, 8, 0), thing.Position);
        Assert.Equal(["end"], log);
    }

    [Fact]
    public void TheLaterTweenOfAPropertyWinsAlsoWhenItEndsFirst()
    {
        thing.ScaleTo(0.5f, 0.4f).OnDone(() => log.Add("first"));
        thing.MoveXTo(3, 0.4f);
        Frames(3);
        // Ends long before the 0.4 s of the first scale tween, which then must not write again but
        // still reports that it is done.
        thing.ScaleTo(2, 0.1f);
        Frames(30);
        Assert.Equal(new Vector2(2), thing.Scale);
        Assert.Equal(3, thing.X);
        Assert.Equal(["first"], log);
    }

    [Fact]
    public void ItRunsOnAnInactiveTargetAndEndsSilentlyWithADestroyedOne()
    {
        var done = thing.FadeTo(0, 0.1f).OnDone(() => log.Add("faded"));
        thing.Active = false;
        Frames(7);
        Assert.Equal(0, thing.Alpha);

        var lost = thing.FadeTo(1, 0.1f).OnDone(() => log.Add("never"));
        var loop = new Sequence().Append(thing.MoveXTo(1, 0.1f)).Wait(0.1f).Loop();
        // Destroying the target must also finish this tween, though its delay of 100 s has hardly
        // begun.
        var late = thing.MoveYTo(1, 0.1f).After(100);
        thing.Destroy();
        Frames(10);
        Assert.True(done.IsFinished && lost.IsFinished && loop.IsFinished && late.IsFinished);
        Assert.Equal(["faded"], log);
    }

    [Fact]
    public void KillingStopsItWhereItStandsWithoutACallback()
    {
        thing.MoveTo(new(10, 0, 0), 0.2f).With(Ease.Linear).OnDone(() => log.Add("moved"));
        var hint = new Sequence().Append(thing.ScaleTo(2, 0.05f)).Append(thing.ScaleTo(1, 0.05f)).Loop();
        // Linear motion covers 0.08 of 0.2 s, so X stands at 4 when the tweens are killed.
        GameLoop.Step(0.08f);
        var scale = thing.Scale;
        Tweens.KillAll(thing);
        Frames(60);
        Assert.Equal(4, thing.X, 0.001f);
        Assert.Equal(scale, thing.Scale);
        Assert.True(hint.IsFinished);
        Assert.Empty(log);
    }

    [Fact]
    public void ASequenceGoesOnAfterItHasDestroyedWhatItMoved()
    {
        // The sequence itself outlives its target: the wait and the last call still run after the
        // sprite is destroyed.
        new Sequence().Append(thing.ScaleTo(0, 0.1f)).Call(() => thing.Destroy()).Wait(0.1f).Call(() => log.Add("reward"));
        Frames(20);
        Assert.Equal(["reward"], log);
    }

    [Fact]
    public void LoopsRepeatFromTheFirstStartOrGoThereAndBack()
    {
        new Sequence().Append(thing.MoveXTo(10, 0.1f).With(Ease.Linear)).Append(thing.MoveXTo(20, 0.1f).With(Ease.Linear)).Loop(2, backAndForth: true);
        thing.MoveYTo(10, 0.1f).With(Ease.Linear).Loop();
        var places = new List<Vector2>();
        // Eight steps of 0.05 s cover the two passes of 0.2 s, there and back. Y restarts every
        // 0.1 s, so each second sample shows 0, not 10.
        for (int i = 0; i < 8; i++)
        {
            GameLoop.Step(0.05f);
            places.Add(new(MathF.Round(thing.X, 3), MathF.Round(thing.Y, 3)));
        }
        Assert.Equal([new(5, 5), new(10, 0), new(15, 5), new(20, 0), new(15, 5), new(10, 0), new(5, 5), new(0, 0)], places);
    }

    [Fact]
    public void ALaterTweenAlsoWinsOverWhatALoopWillDoNext()
    {
        new Sequence().Append(thing.MoveXTo(10, 0.1f)).Append(thing.MoveXTo(0, 0.1f)).Loop();
        Frames(9);
        // The loop is in its second part now and would write X again in its next round; the new
        // tween must keep it from doing so.
        thing.MoveXTo(50, 0.1f);
        Frames(30);
        Assert.Equal(50, thing.X);
        thing.MoveXTo(60, 0.1f);
        Frames(2);
        // X goes back to 0, where it stood before the first tween, not to 50, where the latest one
        // began, and stays there.
        Tweens.RewindAll(thing);
        Frames(30);
        Assert.Equal(0, thing.X);
    }

    [Fact]
    public void UnscaledTweensAndDelaysRunWhileTheGameStandsStill()
    {
        Time.Scale = 0;
        thing.MoveXTo(10, 0.1f);
        thing.MoveYTo(10, 0.1f).After(0.1f).Unscaled();
        // Six frames use up the delay of 0.1 s, which must be unscaled too; six more run the
        // tween. The scaled X tween stays at 0.
        Frames(6);
        Assert.Equal(0, thing.Y);
        Frames(6);
        Assert.Equal(new Vector3(0, 10, 0), thing.Position);
    }

    [Fact]
    public void PunchesInQuickSuccessionEndAtTheFirstScale()
    {
        // A new punch starts every 3 frames, well within the 0.3 s of the last one. If it took the
        // current scale as its rest, the final scale would drift from 1.
        for (int i = 0; i < 5; i++)
        {
            thing.PunchScale(0.4f, 0.3f);
            Frames(3);
            Assert.NotEqual(Vector2.One, thing.Scale);
        }
        Frames(20);
        Assert.Equal(Vector2.One, thing.Scale);
    }

    [Fact]
    public void APathRunsThroughItsPointsInTheWorldAtAnEvenPace()
    {
        Enter(new SceneObject { X = 100, Scale = new(2), Children = { thing } });
        // Set after entering, so that the parent's offset of 100 and scale of 2 count: the local X
        // becomes -50. Both legs are about 100 long, which puts the corner at half time.
        thing.WorldPosition = Vector3.Zero;
        thing.PathTo([new(100, 0, 5), new(100, 100, 5)], 0.2f).With(Ease.Linear);
        GameLoop.Step(0.1f);
        Assert.InRange(Vector3.Distance(thing.WorldPosition, new(100, 0, 5)), 0, 3);
        GameLoop.Step(0.1f);
        Assert.Equal(new(100, 100, 5), thing.WorldPosition);
    }

    [Fact]
    public void AnErrorInACallbackEndsOnlyThatTween()
    {
        thing.MoveXTo(10, 0.1f).OnUpdate(() => throw new InvalidOperationException());
        thing.MoveYTo(10, 0.1f);
        Frames(10);
        Assert.Equal(10, thing.Y);
        Assert.NotEqual(10, thing.X);
    }

    class Host : Component;
}
