using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Records of those who played on this device before another account was logged in. The server may not have all of them.</summary>
public static class OtherPlayers
{
    const string Prefix = "UserData.";

    public static bool Has(int uid) => Preferences.Has(Key(uid));

    public static bool Has(int uid, bool isStaging) => Preferences.Has(isStaging ? PerServer.StagingKey(Prefix + uid) : Prefix + uid);

    public static void Keep(UserData player) => Keep(player, Key(player.uid));

    /// <summary>
    /// Keeps the live game before a game on a staging server replaces it. The live server may not have all of it yet.
    /// </summary>
    public static void KeepLive(UserData player) => Keep(player, Prefix + player.uid);

    /// <summary>
    /// Returns the live game that was played before a staging server's game, or a new one. The device doesn't keep the staging game's
    /// record, only its <see cref="GameMemory"/>.
    /// </summary>
    public static UserData TakeLive(UserData staging)
    {
        GameMemory.Keep(PerServer.StagingKey(Prefix + staging.uid));
        // A game that was begun without a server has the id 0.
        int uid = new[] { PlayerNeeds.Server.KnownUser, staging.uid }.FirstOrDefault(Has);
        if (Take(uid) is { } live) return live;
        GameMemory.Clear();
        return new();
    }

    /// <summary>
    /// Takes a player's record out of those kept here and returns it; null for somebody who hasn't played on this device. Also brings back
    /// that player's <see cref="GameMemory"/>.
    /// </summary>
    public static UserData? Take(int uid)
    {
        GameMemory.Take(Key(uid));
        if (!Has(uid)) return null;
        var player = SavedRecord.ReadPlayer(Key(uid));
        Preferences.Delete(Key(uid));
        return player;
    }

    /// <summary>Whether a preference holds the record of another player.</summary>
    public static bool IsOne(string key) =>
        int.TryParse(key.AsSpan(key.LastIndexOf('.') + 1), out int uid) && (key == Prefix + uid || key == PerServer.StagingKey(Prefix + uid));

    /// <summary>Stores a record, unless it was only made for a start without the server and never played.</summary>
    static void Keep(UserData player, string key)
    {
        if (player.uid == 0 && !player.IsPlayed()) return;
        Preferences.SetString(key, Json.Write(player));
        GameMemory.Keep(key);
    }

    static string Key(int uid) => PerServer.Key(Prefix + uid);
}
