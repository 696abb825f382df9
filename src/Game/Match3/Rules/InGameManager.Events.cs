namespace Module_3Match;

/// <summary>
/// The events of the board. Each event is sent to a copy of the list of listeners, so that listeners can be added or removed while
/// it is sent.
/// </summary>
public partial class InGameManager
{
    public enum EventType
    {
        Click, Swap, Spawn, DeSpawn, Match, StateChange, Shuffle,
        SpreadPaint, CrushObstacleForSpreadPaint, GuidedMissileChangeTarget,
        OnCCWChange, IsUnSearchableCrushed,
    }

    readonly Dictionary<EventType, List<Action<EventInfo>>> eventData = [];
    readonly Dictionary<string, List<Action<string>>> customEventData = [];
    readonly Stack<List<Action<EventInfo>>> spareCopies = new();

    public void AddEvent(EventType type, Action<EventInfo> ev) => Listeners(eventData, type).Add(ev);
    public void RemoveEvent(EventType type, Action<EventInfo> ev) => Listeners(eventData, type).Remove(ev);
    public void RemoveAllEvent() => eventData.Clear();

    /// <summary>Calls the listeners of an event.</summary>
    /// <param name="info">Null for events whose listeners don't read it.</param>
    public void InvokeEvent(EventType type, EventInfo? info)
    {
        if (!eventData.TryGetValue(type, out var listeners) || listeners.Count == 0) return;
        if (!spareCopies.TryPop(out var copy)) copy = [];
        copy.AddRange(listeners);
        try
        {
            foreach (var listener in copy) listener(info!);
        }
        finally
        {
            copy.Clear();
            spareCopies.Push(copy);
        }
    }

    public void AddCustomEvent(string type, Action<string> ev) => Listeners(customEventData, type).Add(ev);
    public void RemoveCustomEvent(string type, Action<string> ev) => Listeners(customEventData, type).Remove(ev);
    public void RemoveAllCustomEvent() => customEventData.Clear();

    public void InvokeCustomEvent(string type, string param)
    {
        if (!customEventData.TryGetValue(type, out var listeners)) return;
        foreach (var listener in listeners.ToArray()) listener(param);
    }

    static List<T> Listeners<TKey, T>(Dictionary<TKey, List<T>> data, TKey type) where TKey : notnull =>
        data.TryGetValue(type, out var list) ? list : data[type] = [];
}
