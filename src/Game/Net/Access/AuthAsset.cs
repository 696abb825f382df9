using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>Where the authentication service is, and what the game says to it.</summary>
public sealed class AuthAsset
{
    public string _token = "";
    public bool _enableServerAuth = true;
    public string _urlDev = "";
    public string _urlProduction = "";

    /// <summary>As the settings have it. Null while the game has no server.</summary>
    public static AuthAsset? GetAsset() => GameConfig.LIVE_SERVER == "" ? null : new()
    {
        _token = GameSettings.Current.authToken,
        _enableServerAuth = GameSettings.Current.asksAuthServer,
        _urlDev = GameSettings.Current.authServerForTests,
        _urlProduction = GameSettings.Current.authServer,
    };

    /// <summary>Empty for the game server.</summary>
    public string GetUrl(EnumServer type) => type == EnumServer.DEV ? _urlDev : _urlProduction;

    // Nothing in the game calls this yet.

    /// <summary>It names a service of its own.</summary>
    public bool IsValid() => _token != "" && _urlDev != "" && _urlProduction != "";
}
