namespace Velmorra.Data;

/// <summary>
/// Tells counters and panels when a value in the player's record has changed. So far nothing raises PropChanged and EpisodeChanged.
/// </summary>
public static partial class PlayerDataManager
{
    public enum EventType
    {
        LevelChanged,
        CoinChanged,
        LifeChanged,
        StarChanged,
        ItemChanged,
        PropChanged,
        EpisodeChanged,
        FacebookLoginChanged,
        SeasonPassChanged,
        AlbumChanged,
        NameChanged,
    }

    static readonly Dictionary<EventType, Action?> listeners = [];

    public static void AddEvent(EventType type, Action listener) => listeners[type] = listeners.GetValueOrDefault(type) + listener;

    public static void RemoveEvent(EventType type, Action listener) => listeners[type] = listeners.GetValueOrDefault(type) - listener;

    public static void PlayEvent(EventType type) => listeners.GetValueOrDefault(type)?.Invoke();

    // Nothing in the game calls this yet.
    public static void PlayAllEvent()
    {
        foreach (var type in Enum.GetValues<EventType>()) PlayEvent(type);
    }
}
