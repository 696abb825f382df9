using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>
/// Remembers which requests the player has sent a life for, and which gifts the player has claimed. What the player has just done counts
/// before the server's list includes it. The three public lists are empty until a caller fills them.
/// </summary>
public static class GuildHelpListManager
{
    static readonly HashSet<long> SetHelps_Local = [];

    static GuildHelpListManager() => GameLoop.OnReset(static () =>
    {
        CleanUp();
        SetHelps_Local.Clear();
    });

    /// <summary>Other members' requests for lives.</summary>
    public static List<GetHelpList> GetHelps { get; } = [];

    /// <summary>Requests for lives that the player has helped with.</summary>
    public static List<SetHelpList> SetHelps { get; } = [];
    public static List<GetPackageList> GetPackages { get; } = [];

    /// <summary>Empties the lists, but keeps what the player has done in this run.</summary>
    public static void CleanUp()
    {
        GetHelps.Clear();
        SetHelps.Clear();
        GetPackages.Clear();
    }

    public static void AddSetHelpLocal(long timestamp) => SetHelps_Local.Add(timestamp);

    public static bool HasHelped(long timestamp) =>
        SetHelps_Local.Contains(timestamp) || SetHelps.Exists(help => help.request_timestamp == timestamp) || PlayerDataManager.FindHeartData(0, timestamp);

    // Nothing in the game calls these yet.
    public static int GetHelpCnt => GetHelps.Count;

    public static void SetHelpList(List<GetHelpList>? getHelpList)
    {
        if (getHelpList == null) return;
        GetHelpList[] wishes = [.. getHelpList];
        ClearGetHelpList();
        GetHelps.AddRange(wishes);
    }

    public static void ClearGetHelpList() => GetHelps.Clear();

    public static void RemoveGetHelpList(GetHelpList data)
    {
        int place = GetHelps.FindIndex(wish => wish.request_timestamp == data.request_timestamp);
        if (place >= 0) GetHelps.RemoveAt(place);
    }

    public static List<long> GetHelpListTimestamp() => GetHelps.ConvertAll(static wish => wish.request_timestamp);

    /// <summary>The requests for lives, each written as the server expects it in a request.</summary>
    public static List<string> GetReqHelpList() => GetHelps.ConvertAll(static wish => new ReqGetHelpInfo(wish.request_timestamp, wish.sender_uid).ToString());
}
