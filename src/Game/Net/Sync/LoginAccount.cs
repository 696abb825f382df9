using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>Whom the game can log in as: the guest of this device, or an account that brings its player along to any other.</summary>
public readonly record struct LoginAccount(string Platform, string Id)
{
    public const string GuestPlatform = "guest", Facebook = "facebook", Apple = "apple";

    public static readonly LoginAccount Guest = new(GuestPlatform, "");

    static LoginAccount() => GameLoop.OnReset(static () => (IsRefused, Playing) = (false, Guest));

    public static LoginAccount? Social => NetNeeds.Accounts.IsLoggedIn ? new(Facebook, NetNeeds.Accounts.UserId) : null;
    public static LoginAccount? SignedIn => PlayerDataManager.cachedAppleSignInState == PlayerDataManager.AppleSignInState.Authorized ? new(Apple, PlayerDataManager.GetAppleUserId()) : null;

    /// <summary>The account of the last login that succeeded; null for a guest, and once it is logged out.</summary>
    public static LoginAccount? Proven => PlayerDataManager.AuthPlatform switch { Facebook => Social, Apple => SignedIn, _ => null };

    /// <summary>The game logs in with it by itself. As a guest the player would get the device's other game.</summary>
    public static LoginAccount Present => IsRefused ? Guest : Proven ?? Social ?? SignedIn ?? Guest;

    /// <summary>Whose game goes on, until the next start also after a logout.</summary>
    public static LoginAccount Playing { get; set; } = Guest;

    /// <summary>The player has logged out of it.</summary>
    public static bool IsLeft => Playing.Platform != GuestPlatform && Playing != Social && Playing != SignedIn;

    /// <summary>The server doesn't believe whose the account is: until the next start, or until the player logs in to one, the game is that of the device's guest.</summary>
    public static bool IsRefused { get; set; }

    /// <summary>
    /// The last run ended before the player heard how the sign-in went. It counts as failed, as that would: once the player has logged
    /// out of the account that was there before, nobody would know whose game the new one was to join.
    /// </summary>
    public static void ForgetUnanswered()
    {
        if (SignedIn is { } account && !KnownPlayers.Has(account)) PlayerDataManager.SetAppleUserId("");
    }

    /// <summary>For a player whom the server doesn't know yet.</summary>
    public static string Name => NetNeeds.Accounts.IsLoggedIn ? PlayerDataManager.FacebookUserName : PlayerDataManager.NickName;

    /// <summary>The one text that is an account's own; empty for a guest.</summary>
    public string Key => Platform == Apple ? $"{Apple}.{Id}" : Id;
}
