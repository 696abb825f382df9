using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>
/// Remembers which player id each account, and the guest, got at the last login on this device. A server that has lost its
/// database can restore the ids from here.
/// </summary>
public static class KnownPlayers
{
    const string Prefix = "Player.";

    static readonly string stagingPrefix = PerServer.StagingKey(Prefix);

    /// <summary>The player id that an account got at its last login on this device; 0 if it has never logged in here.</summary>
    public static int Of(LoginAccount account) => Preferences.GetInt(PerServer.Known(Key(account)));

    /// <summary>Whether an account has ever logged in on this device, at the live server or a staging server.</summary>
    public static bool Has(LoginAccount account) => Preferences.Has(Key(account)) || Preferences.Has(PerServer.StagingKey(Key(account)));

    public static void Note(LoginAccount account, int uid) => Preferences.SetInt(PerServer.Key(Key(account)), uid);

    /// <summary>
    /// Finds the player's other account, Apple for Facebook or the reverse, if both lead to the same game. An account that is new
    /// on this device joins the game of the account in use.
    /// </summary>
    public static LoginAccount? FindJoined(LoginAccount account)
    {
        var other = account.Platform switch { LoginAccount.Apple => LoginAccount.Social, LoginAccount.Facebook => LoginAccount.SignedIn, _ => null };
        if (other == null) return null;
        bool hasSameGame = Of(account) is not 0 and var player ? Of(other.Value) == player : other == LoginAccount.Proven;
        return hasSameGame ? other : null;
    }

    /// <summary>
    /// Whether a preference is about another player, whose record is kept on this device for their next login. Such a preference stays when
    /// the present player's account is deleted.
    /// </summary>
    public static bool IsOfOther(string key) =>
        key.StartsWith(Prefix, StringComparison.Ordinal) && OtherPlayers.Has(Preferences.GetInt(key), isStaging: false)
        || key.StartsWith(stagingPrefix, StringComparison.Ordinal) && OtherPlayers.Has(Preferences.GetInt(key), isStaging: true);

    static string Key(LoginAccount account) => $"{Prefix}{account.Platform}.{account.Id}";
}
