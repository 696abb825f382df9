using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>
/// Which wishes for lives the player has answered, and whose gifts are taken. The server's list of them may be older than the last
/// answer. The lists of others, of helps and of packages are for whoever fills them.
/// </summary>
public static class GuildHelpListManager
{
    static readonly HashSet<long> SetHelps_Local = [];

    static GuildHelpListManager() => GameLoop.OnReset(static () =>
    {
        CleanUp();
        SetHelps_Local.Clear();
    });

    /// <summary>Wishes of team mates.</summary>
    public static List<GetHelpList> GetHelps { get; } = [];

    /// <summary>Those that the player has answered.</summary>
    public static List<SetHelpList> SetHelps { get; } = [];
    public static List<GetPackageList> GetPackages { get; } = [];

    /// <summary>What the player has done since the start stays.</summary>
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

    /// <summary>Each as a server is asked about it.</summary>
    public static List<string> GetReqHelpList() => GetHelps.ConvertAll(static wish => new ReqGetHelpInfo(wish.request_timestamp, wish.sender_uid).ToString());
}
