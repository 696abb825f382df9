using Velmorra.Data;

namespace Velmorra.Guild;

/// <summary>Where the team service is.</summary>
public sealed class GuildAsset
{
    public string _urlProduction = "";

    public string UrlProduction => _urlProduction.Trim();

    public static GuildAsset GetFromResources() => new() { _urlProduction = GameSettings.Current.teamServer };
}
