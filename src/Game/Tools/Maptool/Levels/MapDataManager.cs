using Velmorra.Data;

namespace Module_3Match;

/// <summary>Loads levels from the editor's server and saves them. <see cref="NetworkManager.failure"/> says why a request failed.</summary>
public static class MapDataManager
{
    static string Set => $"?prefix={Uri.EscapeDataString(GameSettings.Current.prefix)}";

    public static void GetAllMap(Action<GameJsonData[]> onSuccess, Action? onFail, int mapType) =>
        NetworkManager.Instance.Request($"tool/loadData{Set}", new ReqAllMapLoad { map_type = mapType }, onSuccess, onFail);

    /// <summary>Gets the levels whose files are damaged, or an empty list if the request fails.</summary>
    public static void GetDamaged(Action<DamagedLevel[]> onAnswer, int mapType) =>
        NetworkManager.Instance.Request($"tool/loadDamaged{Set}", new ReqAllMapLoad { map_type = mapType }, onAnswer, () => onAnswer([]));

    public static void SaveMap(GameJsonData gameData, Action<PacketID>? onSuccess, Action? onFail) =>
        NetworkManager.Instance.Request<PacketID>($"tool/saveData{Set}", gameData, saved => onSuccess?.Invoke(saved), onFail);

    // Nothing in the game calls these yet.

    /// <summary>Gets the settings with which new levels of this set help players who fall behind.</summary>
    public static void GetDynamicDefault(Action<DynamicBalanceDefault> onSuccess, Action? onFail) =>
        NetworkManager.Instance.Request($"tool/loadDynamicDefault{Set}", new ReqBase(), onSuccess, onFail);

    public static void SaveDynamicDefault(DynamicBalanceDefault data, Action<PacketID>? onSuccess, Action? onFail) =>
        NetworkManager.Instance.Request<PacketID>($"tool/saveDynamicDefault{Set}", data, saved => onSuccess?.Invoke(saved), onFail);
}
