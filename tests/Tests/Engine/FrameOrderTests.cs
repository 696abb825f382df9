/*
 * Pins down the order in which components wake, start, update and are destroyed within a frame.
 * Each test brings in objects with Enter, advances the game with GameLoop.Step, and compares the
 * lines that the probes wrote to the shared log. Tests clear the log, or read only a part of it,
 * to leave out earlier hooks. A step of 0.001 is too short for a fixed step in a new game, while
 * 0.02 gives one.
 */
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Engine;

public class FrameOrderTests : GameTest
{
    readonly List<string> log = [];

    [Fact]
    public void ATreeWakesParentsFirstThenEnablesAndStartsBeforeItsFirstFixedStep()
    {
        Enter(new SceneObject("a") { Components = { new Probe("a", log) }, Children = { new SceneObject("b") { Components = { new Probe("b", log) } } } });
        Assert.Equal(["a.wake", "b.wake", "a.enable", "b.enable"], log);
        log.Clear();

        GameLoop.Step(0.02f);

        Assert.Equal(["a.start", "b.start", "a.fixed", "b.fixed", "a.update", "b.update", "a.late", "b.late"], log);
    }

    [Fact]
    public void RoutinesResumeAfterUpdatesAndBeforeLateHooksAndEndOfFrameComesLast()
    {
        var host = new Probe("a", log);
        Enter(new SceneObject { Components = { host } });
        // This step uses up the start hook, so the log below holds only what a normal frame does.
        GameLoop.Step(0.001f);
        log.Clear();
        host.Run(Steps());

        GameLoop.Step(0.001f);

        Assert.Equal(["first", "a.update", "next", "a.late", "end"], log);

        IEnumerator<Wait> Steps()
        {
            log.Add("first");
            yield return Wait.NextFrame;
            log.Add("next");
            yield return Wait.EndOfFrame;
            log.Add("end");
        }
    }

    [Fact]
    public void HooksRunInTheOrderOfTheLastEnableAndAReenabledOneWaitsForTheNextFrame()
    {
        var first = new Probe("1", log);
        var second = new Probe("2", log);
        Enter(new SceneObject { Components = { first } });
        Enter(new SceneObject { Components = { second } });
        GameLoop.Step(0.001f);
        log.Clear();

        // Runs in the middle of the update pass, before the turn of the second probe. It clears
        // itself so that the later step doesn't switch the second one again.
        first.Updating = () => { second.IsOn = false; second.IsOn = true; first.Updating = null; };
        GameLoop.Step(0.001f);
        Assert.DoesNotContain("2.update", log);

        // The second probe was enabled again last, so the order is 1, 2. Doing the same to the
        // first puts it behind, which gives 2, 1.
        first.IsOn = false;
        first.IsOn = true;
        log.Clear();
        GameLoop.Step(0.001f);
        Assert.Equal(["2.update", "1.update", "2.late", "1.late"], log);
    }

    [Fact]
    public void WhatAppearsWithinAPassStartsBeforeAnyOfItsHooks()
    {
        Enter(new SceneObject { Components = { new Maker(() => Enter(new SceneObject { Components = { new Probe("a", log) } })) } });

        GameLoop.Step(0.04f);
        // The first two lines, skipped here, are the wake and enable written while the object was
        // made inside the fixed step.
        Assert.Equal(["a.start", "a.fixed", "a.update", "a.late"], log[2..]);

        log.Clear();
        GameLoop.Step(0.001f);
        // The new probe wakes during the late pass but has not started, so the only "a.late" is
        // that of the older one. Its start comes at the next step, before both updates.
        Assert.Equal(["a.update", "a.wake", "a.enable", "a.late"], log);
        GameLoop.Step(0.001f);
        Assert.Equal(["a.start", "a.update", "a.update", "a.late", "a.late"], log[4..]);
    }

    /// <summary>
    /// Creates an object in its first fixed step, and another in its second late update, which runs before the late updates of all
    /// other components.
    /// </summary>
    sealed class Maker(Action make) : Component, IFixedUpdate, ILateUpdate
    {
        bool hasMade;
        int lates;

        public int LateOrder => Velmorra.Engine.LateOrder.DropSlots;

        public void FixedUpdate()
        {
            if (!hasMade) make();
            hasMade = true;
        }

        public void LateUpdate()
        {
            if (++lates == 2) make();
        }
    }

    [Fact]
    public void NothingIsMissedWhenHooksMoveTheirObjectsAway()
    {
        var pool = Enter(new SceneObject { Active = false });
        // The mover stands before the probe, so each object leaves the root while the tree is
        // still being woken. The probes must be woken and enabled all the same.
        var root = new SceneObject { Children = { Thing("a"), Thing("b") } };
        Enter(root);
        Assert.Equal(["a.wake", "b.wake", "a.enable", "b.enable"], log);
        Assert.Empty(root.Children);

        // SetParent takes the object out of the list being walked, so the loop needs a copy.
        foreach (var thing in Scenes.Persistent.Children.ToArray()) thing.SetParent(root);
        log.Clear();
        root.Active = false;
        // Each object moves to the inactive pool while the root is being switched off, and must
        // still be disabled just once.
        Assert.Equal(["a.disable", "b.disable"], log);
        Assert.Equal(2, pool.Children.Count);

        SceneObject Thing(string name) => new() { Components = { new Mover(pool), new Probe(name, log) } };
    }

    /// <summary>A manager that survives scene changes, and goes to a pool when it is switched off.</summary>
    sealed class Mover(SceneObject pool) : Component
    {
        protected override void OnWake() => Scenes.KeepForever(Object);
        protected override void OnDisable() => Object.SetParent(pool);
    }

    [Fact]
    public void ADestroyedObjectLivesToTheFramesEndAndThenReadsAsNone()
    {
        var thing = Enter(new SceneObject { Components = { new Probe("a", log) } });
        thing.Destroy();
        // Destroy only marks the object; the next step removes it. After that the variable still
        // holds a reference, which OrNone turns into null.
        Assert.True(thing.IsAlive());
        GameLoop.Step(0.001f);
        Assert.False(thing.IsAlive());
        Assert.Null(thing.OrNone());
        Assert.Equal(["a.disable", "a.destroy"], log[^2..]);
        Assert.Null(Scenes.Find<Probe>());
    }

    [Fact]
    public void ASceneChangeDestroysTheOldSceneBeforeTheNewOneWakes()
    {
        Enter(new SceneObject { Components = { new Probe("old", log) } });
        Scenes.Register("Next", scene => scene.Children.Add(new SceneObject { Components = { new Probe("new", log) } }));
        var load = Scenes.LoadInBackground("Next");
        GameLoop.Step(0.001f);
        // The load waits, even after a frame, until MayActivate is set.
        Assert.False(load.IsDone);
        log.Clear();

        load.MayActivate = true;
        GameLoop.Step(0.001f);

        Assert.True(load.IsDone);
        Assert.Equal(["old.disable", "old.destroy", "new.wake", "new.enable", "new.start", "new.update", "new.late"], log);
    }

    [Fact]
    public void AnErrorInOneHookLeavesTheOthersRunning()
    {
        // The failing object enters first, so its error comes before the update of the good one.
        // Its own late hook must also still run.
        Enter(new SceneObject { Components = { new Probe("bad", log) { Updating = () => throw new InvalidOperationException("on purpose") } } });
        Enter(new SceneObject { Components = { new Probe("good", log) } });
        GameLoop.Step(0.001f);
        Assert.Contains("good.update", log);
        Assert.Contains("bad.late", log);
    }
}
