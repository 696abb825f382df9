using Velmorra.Engine.Storage;

namespace Velmorra.Engine;

/// <summary>What the system tells the program. Handlers run in the order added.</summary>
public static class AppSignals
{
    /// <summary>Raised with true when the window gets the focus, and with false when it loses it.</summary>
    public static event Action<bool>? Focus;

    /// <summary>
    /// Raised with true when the window is minimised, hidden or closing, not merely unfocused, and with false when it is
    /// back. While paused no frame runs.
    /// </summary>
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

    /// <summary>
    /// Called before the window closes. False keeps it open, for example while the level editor asks about unsaved changes.
    /// </summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>
    /// Pauses the game and quits, unless <see cref="MayClose"/> returns false. Called when the player or the system wants
    /// to close the window.
    /// </summary>
    public static void CloseWindow()
    {
        if (MayClose?.Invoke() == false) return;
        SetFocus(false);
        SetPaused(true);
        RaiseQuit();
    }

    /// <summary>Ends the program, after everything has been saved.</summary>
    public static void RaiseQuit()
    {
        using (MainThread.Enter()) Quit.Raise(nameof(Quit));
        Preferences.FlushAtLast();
    }

    /// <summary>Ends the program and starts it again, once the old one has closed completely.</summary>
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
