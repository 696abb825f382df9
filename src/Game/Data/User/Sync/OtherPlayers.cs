using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Records of those who played on this device before another account was logged in. The server may not have all of them.</summary>
public static class OtherPlayers
{
    const string Prefix = "UserData.", StagingPrefix = "StagingUserData.";

    public static bool Has(int uid) => Preferences.Has(Key(uid));

    /// <summary>Unless a start without the server had made it, and no more.</summary>
    public static void Keep(UserData player)
    {
        if (player.uid != 0 || player.IsPlayed()) Preferences.SetString(Key(player.uid), Json.Write(player));
    }

    /// <summary>What the live server doesn't have of it yet would be lost on the staging server.</summary>
    public static void KeepLive(UserData player) => Preferences.SetString(Prefix + player.uid, Json.Write(player));

    /// <summary>Null for somebody who hasn't played here.</summary>
    public static UserData? Take(int uid)
    {
        if (!Has(uid)) return null;
        var player = SavedRecord.ReadPlayer(Key(uid));
        Preferences.Delete(Key(uid));
        return player;
    }

    /// <summary>Whether a preference is such a record.</summary>
    public static bool IsOne(string key) => int.TryParse(key.AsSpan(key.LastIndexOf('.') + 1), out int uid) && (key == Prefix + uid || key == StagingPrefix + uid);

    /// <summary>The live game of a player who tries the staging server is left alone.</summary>
    static string Key(int uid) => (PlayerNeeds.Server.IsStaging ? StagingPrefix : Prefix) + uid;
}
