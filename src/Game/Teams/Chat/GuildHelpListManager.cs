using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Teams;

/// <summary>Which wishes for lives the player has answered, and whose gifts are taken. The server's list of them may be older than the last answer.</summary>
public static class GuildHelpListManager
{
    static readonly HashSet<long> SetHelps_Local = [];

    static GuildHelpListManager() => GameLoop.OnReset(CleanUp);

    public static void CleanUp() => SetHelps_Local.Clear();

    public static void AddSetHelpLocal(long timestamp) => SetHelps_Local.Add(timestamp);

    public static bool HasHelped(long timestamp) => SetHelps_Local.Contains(timestamp) || PlayerDataManager.FindHeartData(0, timestamp);
}
