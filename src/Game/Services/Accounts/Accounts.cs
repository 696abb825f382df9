using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>What the login needs to know of the player's account on the social network.</summary>
public sealed class Accounts : IAccounts
{
    public bool IsReady => FacebookManager.Instance.IsReady;
    public bool IsLoggedIn => FacebookManager.IsLoggedIn;
    public string UserId => FacebookManager.Instance.userFBID;
    public void Start() => FacebookManager.Instance.CallFBInit();
}
