using Velmorra.Engine;

namespace Velmorra.Net;

/// <summary>Where the authentication service is, and what the game says to it.</summary>
public sealed class AuthAsset
{
    static AuthAsset? asset;

    static AuthAsset() => GameLoop.OnReset(static () => asset = null);

    public string _token = "";
    public bool _enableServerAuth = true;
    public string _urlDev = "";
    public string _urlProduction = "";

    /// <summary>Null while the game has no server.</summary>
    public static AuthAsset? GetAsset() => asset;

    public static void Use(AuthAsset? known) => asset = known;

    public string GetUrl(EnumServer type) => type == EnumServer.DEV ? _urlDev : _urlProduction;
}
