using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>
/// What the game can log in with: the guest of this device, or an account with which the player has the same game on every device.
/// </summary>
public readonly record struct LoginAccount(string Platform, string Id)
{
    public const string GuestPlatform = "guest", Facebook = "facebook", Apple = "apple";

    public static readonly LoginAccount Guest = new(GuestPlatform, "");

    static LoginAccount() => GameLoop.OnReset(static () => (IsRefused, Playing) = (false, Guest));

    public static LoginAccount? Social => NetNeeds.Accounts.IsLoggedIn ? new(Facebook, NetNeeds.Accounts.UserId) : null;
    public static LoginAccount? SignedIn =>
        PlayerDataManager.cachedAppleSignInState == PlayerDataManager.AppleSignInState.Authorized
        ? new(Apple, PlayerDataManager.GetAppleUserId())
        : null;

    /// <summary>The account of the last login that succeeded; null for a guest, and after a logout.</summary>
    public static LoginAccount? Proven => PlayerDataManager.AuthPlatform switch { Facebook => Social, Apple => SignedIn, _ => null };

    /// <summary>
    /// The account with which the game logs in by itself. The guest comes last, since this device's guest may have another game.
    /// </summary>
    public static LoginAccount Present => IsRefused ? Guest : Proven ?? Social ?? SignedIn ?? Guest;

    /// <summary>The account whose game is being played. After a logout it stays the same until the next start.</summary>
    public static LoginAccount Playing { get; set; } = Guest;

    /// <summary>Whether the player has logged out of the account whose game is being played.</summary>
    public static bool IsLeft => Playing.Platform != GuestPlatform && Playing != Social && Playing != SignedIn;

    /// <summary>
    /// Whether the server has refused to accept that the account is the player's. Then this device's guest plays, until the next start or
    /// until the player logs in with an account.
    /// </summary>
    public static bool IsRefused { get; set; }

    /// <summary>
    /// Forgets an Apple account if the server has never answered its first login. Otherwise the account might later start a game
    /// of its own, instead of joining the player's game.
    /// </summary>
    public static void ForgetUnanswered()
    {
        if (SignedIn is { } account && !KnownPlayers.Has(account)) PlayerDataManager.SetAppleUserId("");
    }

    /// <summary>The name with which a new player begins.</summary>
    public static string Name => NetNeeds.Accounts.IsLoggedIn ? PlayerDataManager.FacebookUserName : PlayerDataManager.NickName;

    /// <summary>
    /// A text that identifies the account; empty for a guest. The device remembers it, to know whose game it stores.
    /// </summary>
    public string Key => Platform == Apple ? $"{Apple}.{Id}" : Id;
}
