using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>How long the game runs, and who wants to hear that it goes to the background or ends.</summary>
public sealed class SessionManager : SceneSingleton<SessionManager>, IStart
{
    Action? onBackground, onQuit;

    /// <summary>Seconds.</summary>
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

    void OnPause(bool paused)
    {
        if (paused) onBackground.Raise("going to the background");
    }

    void OnQuit() => onQuit.Raise("the end");
}
