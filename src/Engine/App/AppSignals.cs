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
        Each(Focus, h => ((Action<bool>)h)(focus));
    }

    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Each(Pause, h => ((Action<bool>)h)(paused));
        if (paused) Preferences.Flush();
    }

    /// <summary>The window is being closed: the game is left as if it were paused, then quit.</summary>
    public static void CloseWindow()
    {
        SetFocus(false);
        SetPaused(true);
        RaiseQuit();
    }

    /// <summary>The program ends itself.</summary>
    public static void RaiseQuit()
    {
        Each(Quit, h => ((Action)h)());
        Preferences.Flush();
    }

    static void Each(Delegate? handlers, Action<Delegate> call)
    {
        using var main = MainThread.Enter();
        foreach (var handler in handlers?.GetInvocationList() ?? [])
        {
            try { call(handler); }
            catch (Exception error) { Log.Exception(error, "application signal"); }
        }
    }

    internal static void Reset()
    {
        Focus = null;
        Pause = null;
        Quit = null;
        IsPaused = false;
        HasFocus = true;
    }
}
