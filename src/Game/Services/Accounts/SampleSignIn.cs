using Velmorra.Engine;
using static Velmorra.Data.PlayerDataManager;

namespace Velmorra.Services;

/// <summary>Stands in for the platform's sign-in, since none is connected. Its accounts work on this machine only.</summary>
sealed class SampleSignIn : IAppleSignIn
{
    public void Login(Action<AppleSignInResult> callback) => Ask(callback).Forget();

    static async Task Ask(Action<AppleSignInResult> callback) => callback(await SamplePerson.Choose("SignIn_Title", "SignIn_Desc") is { } person
        ? new(AppleSignInState.Authorized, person.Id, null)
        : new(AppleSignInState.NotFound, "", "Cancelled"));
}
