using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>The social account, as the login asks for it.</summary>
public sealed class Accounts : IAccounts
{
    public bool IsReady => FacebookManager.Instance.IsReady;
    public bool IsLoggedIn => FacebookManager.IsLoggedIn;
    public string UserId => FacebookManager.Instance.userFBID;
    public void Start() => FacebookManager.Instance.CallFBInit();
}
