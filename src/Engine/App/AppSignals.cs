using Velmorra.Engine.Storage;

namespace Velmorra.Engine;

/// <summary>What the system tells the program. Handlers run in the order added.</summary>
public static class AppSignals
{
    /// <summary>The window was activated or not.</summary>
    public static event Action<bool>? Focus;

    /// <summary>Minimised or hidden, not merely unfocused. While paused no frame runs.</summary>
    public static event Action<bool>? Pause;
    public static event Action? Quit;

    public static bool IsPaused { get; private set; }
    public static bool HasFocus { get; private set; } = true;

    public static void SetFocus(bool focus)
    {
        if (HasFocus == focus) return;
        HasFocus = focus;
        using (MainThread.Enter()) Focus.Raise(nameof(Focus), focus);
    }

    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        using (MainThread.Enter()) Pause.Raise(nameof(Pause), paused);
        if (paused) Preferences.FlushAtLast();
    }

    public static bool IsRestarting { get; private set; }

    /// <summary>Asked whether the window may close. Whoever says no closes it later.</summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>The window is being closed: the game is left as if it were paused, then quit.</summary>
    public static void CloseWindow()
    {
        if (MayClose?.Invoke() == false) return;
        SetFocus(false);
        SetPaused(true);
        RaiseQuit();
    }

    /// <summary>The program ends itself.</summary>
    public static void RaiseQuit()
    {
        using (MainThread.Enter()) Quit.Raise(nameof(Quit));
        Preferences.FlushAtLast();
    }

    /// <summary>The program ends, and starts again once all of it is gone.</summary>
    public static void Restart()
    {
        IsRestarting = true;
        RaiseQuit();
    }

    internal static void Reset()
    {
        IsRestarting = false;
        Focus = null;
        Pause = null;
        Quit = null;
        MayClose = null;
        IsPaused = false;
        HasFocus = true;
    }
}
