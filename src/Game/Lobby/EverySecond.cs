using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.Lobby;

/// <summary>Calls back once a second, also while its button is hidden: for buttons that appear and vanish by the clock.</summary>
public sealed class EverySecond(Action tick) : Component, IStart
{
    /// <summary>Called once, at the start.</summary>
    public Action? Started { get; init; }

    public void Start()
    {
        TickTimeManager.AddEvent(tick);
        Started?.Invoke();
    }

    protected override void OnDestroy() => TickTimeManager.RemoveEvent(tick);
}
