using Velmorra.Data;

namespace Velmorra.Services;

/// <summary>The platform's own sign-in. It only tells the game who the player is.</summary>
public interface IAppleSignIn
{
    /// <summary>Asks the player to sign in. The callback is called in every case, also when that fails.</summary>
    void Login(Action<AppleSignInResult> callback);
}

/// <param name="State">What is known of the account now.</param>
/// <param name="UserId">The account's id, which never changes.</param>
/// <param name="Error">Null for a success.</param>
public sealed record AppleSignInResult(PlayerDataManager.AppleSignInState State, string UserId, string? Error);
