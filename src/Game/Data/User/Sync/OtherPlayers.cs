using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Records of those who played on this device before another account was logged in. The server may not have all of them.</summary>
public static class OtherPlayers
{
    const string Prefix = "UserData.";

    public static bool Has(int uid) => Preferences.Has(Key(uid));

    public static bool Has(int uid, bool isStaging) => Preferences.Has(isStaging ? PerServer.StagingKey(Prefix + uid) : Prefix + uid);

    public static void Keep(UserData player) => Keep(player, Key(player.uid));

    /// <summary>What the live server doesn't have of it yet would be lost on the staging server.</summary>
    public static void KeepLive(UserData player) => Keep(player, Prefix + player.uid);

    /// <summary>Back from a staging server: the live game that was left for it, or a new one.</summary>
    public static UserData TakeLive(UserData staging)
    {
        GameMemory.Keep(PerServer.StagingKey(Prefix + staging.uid));
        // One that was begun without a server has no number.
        int uid = new[] { PlayerNeeds.Server.KnownUser, staging.uid }.FirstOrDefault(Has);
        if (Take(uid) is { } live) return live;
        GameMemory.Clear();
        return new();
    }

    /// <summary>Null for somebody who hasn't played here.</summary>
    public static UserData? Take(int uid)
    {
        GameMemory.Take(Key(uid));
        if (!Has(uid)) return null;
        var player = SavedRecord.ReadPlayer(Key(uid));
        Preferences.Delete(Key(uid));
        return player;
    }

    /// <summary>Whether a preference is such a record.</summary>
    public static bool IsOne(string key) =>
        int.TryParse(key.AsSpan(key.LastIndexOf('.') + 1), out int uid) && (key == Prefix + uid || key == PerServer.StagingKey(Prefix + uid));

    /// <summary>Unless a start without the server had made it, and no more.</summary>
    static void Keep(UserData player, string key)
    {
        if (player.uid == 0 && !player.IsPlayed()) return;
        Preferences.SetString(key, Json.Write(player));
        GameMemory.Keep(key);
    }

    static string Key(int uid) => PerServer.Key(Prefix + uid);
}
