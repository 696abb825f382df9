using Velmorra.Data;

namespace Velmorra.Services;

/// <summary>The platform's own sign-in. It tells who somebody is, and no more.</summary>
public interface IAppleSignIn
{
    /// <summary>Calls back in every case.</summary>
    void Login(Action<AppleSignInResult> callback);
}

/// <param name="State">Of the account now.</param>
/// <param name="UserId">Its own, for good.</param>
/// <param name="Error">Null for a success.</param>
public sealed record AppleSignInResult(PlayerDataManager.AppleSignInState State, string UserId, string? Error);
