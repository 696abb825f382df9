/*
 * Runs routines on a component inside an entered object, steps the game loop by hand and compares
 * the log that the routines wrote. Since the log keeps the order, it shows both which steps ran
 * and which ran first. The test framework builds the class anew for each test, so log, host and
 * object are never shared. The last two tests do the same with awaited tasks, which belong to no
 * object.
 */
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Engine;

public class RoutineTests : GameTest
{
    sealed class Host : Component;

    readonly List<string> log = [];
    readonly Host host = new();
    readonly SceneObject thing;

    public RoutineTests() => thing = Enter(new SceneObject { Components = { host } });

    /// <summary>
    /// Writes its first entry within the call of Run and its second one frame later, so a missing
    /// second entry means that the routine was ended.
    /// </summary>
    IEnumerator<Wait> Two(string name)
    {
        log.Add($"{name}1");
        yield return Wait.NextFrame;
        log.Add($"{name}2");
    }

    [Fact]
    public void TheFirstStepRunsWithinTheCall()
    {
        host.Run(Two("a"));
        Assert.Equal(["a1"], log);
    }

    [Fact]
    public void DeactivatingAnAncestorEndsARoutineForGoodButItsRunningStepFinishes()
    {
        host.Run(Two("a"));
        host.Run(Steps());
        GameLoop.Step();
        // Switching the object on again must not revive the routine, which would otherwise log
        // "never" in the next frames.
        thing.Active = true;
        Frames(3);
        Assert.Equal(["a1", "a2", "after"], log);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.NextFrame;
            thing.Active = false;
            log.Add("after");
            yield return Wait.NextFrame;
            log.Add("never");
        }
    }

    [Fact]
    public void WhatARoutineStartsAfterItStoppedAllLivesOn()
    {
        // StopRoutines also ends the routine that calls it: its step still reaches "after", but
        // not "never". The new routine logs "a1" inside Run, hence before "after", and "a2" a
        // frame later.
        host.Run(Steps());
        Frames(3);
        Assert.Equal(["a1", "after", "a2"], log);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.NextFrame;
            host.StopRoutines();
            host.Run(Two("a"));
            log.Add("after");
            yield return Wait.NextFrame;
            log.Add("never");
        }
    }

    [Fact]
    public void WhoWaitsForAStoppedRoutineGoesOnInTheNextPass()
    {
        Velmorra.Engine.Routine? stopped = null;
        host.Run(Stopper());
        // Stopper waits a frame before it reads this variable, so it may start while that is still
        // null. Waiting reads it in its first step and must start after the assignment.
        stopped = host.Run(Endless());
        host.Run(Waiting());
        GameLoop.Step();
        // Stopper has ended the routine in this pass, but whoever waits for it goes on only in the
        // second.
        Assert.Empty(log);
        GameLoop.Step();
        Assert.Equal(["on"], log);

        IEnumerator<Wait> Stopper()
        {
            yield return Wait.NextFrame;
            stopped!.Stop();
        }

        IEnumerator<Wait> Endless()
        {
            while (true) yield return Wait.NextFrame;
        }

        IEnumerator<Wait> Waiting()
        {
            yield return stopped!;
            log.Add("on");
        }
    }

    [Fact]
    public void FixedStepsCountGameTimeAndEachReadsItsOwnLength()
    {
        Time.Scale = 5;
        host.Run(Steps());
        // A real step of 0.02 at scale 5 makes 0.1 of game time, which is five fixed steps of
        // 0.02. Inside them Delta is the fixed length, afterwards that of the whole frame.
        GameLoop.Step(0.02f);
        Assert.Equal(Enumerable.Repeat("0.02", 5), log);
        Assert.Equal(0.1f, Time.Delta);

        IEnumerator<Wait> Steps()
        {
            while (true)
            {
                yield return Wait.FixedStep;
                log.Add($"{Time.Delta}");
            }
        }
    }

    [Fact]
    public void SwitchingOffOnlyTheComponentEndsNothing()
    {
        host.Run(Two("a"));
        host.IsOn = false;
        GameLoop.Step();
        Assert.Equal(["a1", "a2"], log);
    }

    [Fact]
    public void WhoWaitsForARoutineGoesOnInTheFrameInWhichItEnds()
    {
        host.Run(Outer());
        GameLoop.Step();
        // The inner routine ends and the outer one goes on within the same single step.
        Assert.Equal(["a1", "a2", "outer"], log);

        IEnumerator<Wait> Outer()
        {
            yield return host.Run(Two("a"));
            log.Add("outer");
        }
    }

    [Theory]
    [InlineData(0f, 1)]
    [InlineData(-1f, 1)]
    [InlineData(0.25f, 15)]
    [InlineData(0.1f, 6)]
    public void ALengthTakesTheSameNumberOfFramesWheneverItStarts(float seconds, int frames)
    {
        // Starting at 40 different frames would reveal a wait whose length depends on how the
        // running time happens to be rounded. At 60 frames a second, 0.25 seconds are 15 frames;
        // zero and negative lengths still take one.
        for (int start = 0; start < 40; start++)
        {
            int from = Time.Frame, ended = -1;
            host.Run(Steps());
            // The extra frame lets a routine that is one frame late report its real count instead
            // of leaving -1.
            Frames(frames + 1);
            Assert.Equal(frames, ended - from);

            IEnumerator<Wait> Steps()
            {
                yield return Wait.Seconds(seconds);
                ended = Time.Frame;
            }
        }
    }

    [Fact]
    public void AtTimeScaleZeroTimedWaitsStandStillAndNextFrameWaitsGoOn()
    {
        Time.Scale = 0;
        host.Run(Timed());
        host.Run(Two("a"));
        // At normal scale, 30 frames would be far more than the 0.1 seconds that the timed routine
        // waits for.
        Frames(30);
        Assert.Equal(["a1", "a2"], log);

        IEnumerator<Wait> Timed()
        {
            yield return Wait.Seconds(0.1f);
            log.Add("timed");
        }
    }

    [Fact]
    public void AwaitedTasksResumeOnTheMainThreadAndOutliveTheirObject()
    {
        // The task starts from the main thread's queue, and its object is destroyed before the
        // loop is played. Both entries must come all the same, the second with this thread's
        // number although the work before it ran on a worker.
        MainThread.Post(() => Work().Forget());
        thing.Destroy();
        PlayUntil(() => log.Count == 2);
        Assert.Equal(["delay", $"worker {Environment.CurrentManagedThreadId}"], log);

        async Task Work()
        {
            await Async.Seconds(0.05f);
            log.Add("delay");
            await Async.OnWorker(() => 1);
            log.Add($"worker {Environment.CurrentManagedThreadId}");
        }
    }

    [Fact]
    public void ACancelledTaskDoesNotWaitToTheEnd()
    {
        var cancel = new CancellationTokenSource();
        MainThread.Post(() => Work().Forget());
        GameLoop.Step();
        cancel.Cancel();
        // One more step is far shorter than the 100 seconds, so only the cancellation can have
        // ended the wait.
        GameLoop.Step();
        Assert.Equal(["cancelled"], log);

        async Task Work()
        {
            try { await Async.Seconds(100, cancel.Token); }
            catch (OperationCanceledException) { log.Add("cancelled"); }
        }
    }
}
