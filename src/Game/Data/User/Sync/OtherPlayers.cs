using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Records of those who played on this device before another account was logged in. The server may not have all of them.</summary>
public static class OtherPlayers
{
    const string Prefix = "UserData.";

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

    /// <summary>Whether a preference is such a record.</summary>
    public static bool IsOne(string key) => key.StartsWith(Prefix, StringComparison.Ordinal) && int.TryParse(key.AsSpan(Prefix.Length), out _);

    static string Key(int uid) => Prefix + uid.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
