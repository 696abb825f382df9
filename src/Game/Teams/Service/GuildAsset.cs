using Velmorra.Data;

namespace Velmorra.Guild;

/// <summary>The address of the team service.</summary>
public sealed class GuildAsset
{
    public string _urlProduction = "";

    public string UrlProduction => _urlProduction.Trim();

    public static GuildAsset GetFromResources() => new() { _urlProduction = GameSettings.Current.teamServer };
}
