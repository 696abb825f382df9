using Velmorra.Data;

namespace Velmorra.Guild;

/// <summary>The address of the team service. Empty unless the settings name one.</summary>
public sealed class GuildAsset
{
    public string _urlProduction = "";

    public string UrlProduction => _urlProduction.Trim();

    public static GuildAsset GetFromResources() => new() { _urlProduction = GameSettings.Current.teamServer };
}
