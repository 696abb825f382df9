using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>The settings of the authentication service: its addresses, and the token that the game shows it.</summary>
public sealed class AuthAsset
{
    public string _token = "";
    public bool _enableServerAuth = true;
    public string _urlDev = "";
    public string _urlProduction = "";

    /// <summary>Reads the game's settings. Null while the game has no server.</summary>
    public static AuthAsset? GetAsset() => GameConfig.LIVE_SERVER == "" ? null : new()
    {
        _token = GameSettings.Current.authToken,
        _enableServerAuth = GameSettings.Current.asksAuthServer,
        _urlDev = GameSettings.Current.authServerForTests,
        _urlProduction = GameSettings.Current.authServer,
    };

    /// <summary>The service's address. Empty if the game server itself does the authentication.</summary>
    public string GetUrl(EnumServer type) => type == EnumServer.DEV ? _urlDev : _urlProduction;

    // Nothing in the game calls this yet.

    /// <summary>Whether the settings for a separate authentication service are complete: the token and both addresses.</summary>
    public bool IsValid() => _token != "" && _urlDev != "" && _urlProduction != "";
}
