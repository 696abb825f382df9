using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Records of those who played on this device before another account was logged in. The server may not have all of them.</summary>
static class OtherPlayers
{
    public static bool Has(int uid) => Preferences.Has(Key(uid));

    public static void Keep(UserData player) => Preferences.SetString(Key(player.uid), Json.Write(player));

    /// <summary>Null for somebody who hasn't played here.</summary>
    public static UserData? Take(int uid)
    {
        if (!Has(uid)) return null;
        var player = SavedRecord.Read<UserData>(Key(uid));
        Preferences.Delete(Key(uid));
        return player;
    }

    static string Key(int uid) => $"UserData.{uid}";
}
