namespace Velmorra.Data;

/// <summary>
/// Remembers which requests for lives the player has answered in the team, and which gifts to the team the player has taken.
/// </summary>
public static partial class PlayerDataManager
{
    static List<GetHelpSendList> heartHelpList = [];

    public static void GetHelpHeart(Action? known = null) => PlayerNeeds.Server.GetSentHearts(sent =>
    {
        SetHeartHelpGuildList(sent);
        known?.Invoke();
    });

    /// <summary>
    /// Stores the server's list of the requests for lives that the player has answered, and of the team gifts that the player has
    /// taken. An empty list changes nothing.
    /// </summary>
    public static void SetHeartHelpGuildList(List<GetHelpSendList> sent)
    {
        if (sent.Count > 0) heartHelpList = [.. sent];
    }

    public static bool FindHeartData(int send_uid, long key) => heartHelpList.Exists(help => help.request_timestamp == key);

    // Nothing in the game calls this yet.
    public static void ChageHeartData(int send_uid, long key) => heartHelpList.Add(new() { request_timestamp = key });
}
