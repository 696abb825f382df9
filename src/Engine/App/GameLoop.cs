using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;

namespace Velmorra.Engine;

/// <summary>
/// Runs all that happens in a frame, always in the same order. The platform asks for 60 frames a second;
/// tests step through them.
/// </summary>
public static class GameLoop
{
    static readonly List<Action> resets = [];

    /// <summary>Raised at the very end of each frame: the moment to save what the frame has changed.</summary>
    public static event Action? FrameEnded;

    /// <summary>
    /// Registers a function that resets a static class, so that the next test or game starts
    /// afresh. Each class calls this once.
    /// </summary>
    public static void OnReset(Action reset)
    {
        lock (resets) resets.Add(reset);
    }

    /// <summary>Runs a frame of the game. <c>elapsed</c> is the real time since the last frame.</summary>
    public static void Run(TimeSpan elapsed) => Frame(Ticks.From(elapsed), stepped: false);

    /// <summary>Runs a frame for a test or a tool. It counts as exactly this long, however much time has really passed.</summary>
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
        // The list may grow during this loop: a reset may be the first code to use another class, which then registers its own reset.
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
