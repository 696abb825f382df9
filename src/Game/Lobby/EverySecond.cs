using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.Lobby;

/// <summary>For buttons that come and go by the clock: it ticks on while they hide.</summary>
public sealed class EverySecond(Action tick) : Component, IStart
{
    /// <summary>Once, before the first tick.</summary>
    public Action? Started { get; init; }

    public void Start()
    {
        TickTimeManager.AddEvent(tick);
        Started?.Invoke();
    }

    protected override void OnDestroy() => TickTimeManager.RemoveEvent(tick);
}
