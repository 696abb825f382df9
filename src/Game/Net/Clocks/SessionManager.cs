using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>
/// Counts how long the game has been running. Also calls the handlers of other classes when the game goes to the background, comes back or
/// ends.
/// </summary>
public sealed class SessionManager : SceneSingleton<SessionManager>, IStart
{
    Action? onBackground, onReturn, onQuit;

    /// <summary>For how many seconds the game has been running, without the time while its window was minimised. For reports.</summary>
    public int SeesionTime { get; private set; }

    public void AddPauseEvent(Action handler) => onBackground += handler;
    public void AddQuitEvent(Action handler) => onQuit += handler;

    public void Start() => TickTimeManager.AddEvent(CountSecond);

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        AppSignals.Pause += OnPause;
        AppSignals.Quit += OnQuit;
    }

    protected override void OnDestroy()
    {
        AppSignals.Pause -= OnPause;
        AppSignals.Quit -= OnQuit;
        TickTimeManager.RemoveEvent(CountSecond);
        base.OnDestroy();
    }

    void CountSecond() => SeesionTime++;

    void OnPause(bool paused) => (paused ? onBackground : onReturn).Raise(paused ? "going to the background" : "coming back");

    void OnQuit() => onQuit.Raise("the end");

    // Nothing in the game calls these yet.
    public void RemovePauseEvent(Action handler) => onBackground -= handler;
    public void AddFocusEvent(Action handler) => onReturn += handler;
    public void RemoveFocusEvent(Action handler) => onReturn -= handler;
    public void RemoveQuitEvent(Action handler) => onQuit -= handler;
}
