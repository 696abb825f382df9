using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.Engine;

/// <summary>One frame, in its one order. The platform calls it 60 times a second; tests step it by hand.</summary>
public static class GameLoop
{
    static readonly List<Action> resets = [];

    /// <summary>After all that a frame does: the moment to keep what it changed.</summary>
    public static event Action? FrameEnded;

    /// <summary>Clears a static service between tests. Registered once, kept for good.</summary>
    public static void OnReset(Action reset)
    {
        lock (resets) resets.Add(reset);
    }

    /// <summary>A frame of the running game, after so much real time.</summary>
    public static void Run(TimeSpan elapsed) => Frame(Ticks.From(elapsed), stepped: false);

    /// <summary>A frame stepped by hand: all clocks move by exactly this much.</summary>
    public static void Step(float seconds = 1 / 60f) => Frame(Ticks.From(seconds), stepped: true);

    static void Frame(long elapsed, bool stepped)
    {
        using var main = MainThread.Enter();
        Time.BeginFrame(elapsed, stepped);

        Scenes.ActivateDue();
        MainThread.RunPosted();

        InputQueue.Deliver();
        UserInterface.DeliverEvents();

        while (Time.TakeFixedStep())
        {
            HookPasses.RunStarts();
            HookPasses.RunFixed();
            RoutineRunner.Resume(RoutinePass.FixedStep);
        }

        HookPasses.RunStarts();
        HookPasses.RunUpdates();
        AnimationStep.Run();
        RoutineRunner.Resume(RoutinePass.Frame);

        HookPasses.RunStarts();
        HookPasses.RunLates();

        UserInterface.LayOut();
        Picture.Draw();
        RoutineRunner.Resume(RoutinePass.EndOfFrame);
        Destroyer.RunDue();
        FrameEnded.Raise(nameof(FrameEnded));
    }

    /// <summary>Forgets everything: the next test, or the next game in this process, starts clean.</summary>
    public static void Reset()
    {
        FrameEnded = null;
        Scenes.Reset();
        Assets.Reset();
        RoutineRunner.Reset();
        HookPasses.Reset();
        Destroyer.Reset();
        MainThread.Reset();
        Sprites.Reset();
        InputQueue.Reset();
        AnimationStep.Reset();
        UserInterface.Reset();
        // One may be the first to use a class, which then registers its own.
        for (int i = 0; i < resets.Count; i++) resets[i]();
        Preferences.Reset();
        Screen.Reset();
        ScreenCopy.Reset();
        Picture.Reset();
        Time.Reset();
        AppSignals.Reset();
        Log.Reset();
    }
}
