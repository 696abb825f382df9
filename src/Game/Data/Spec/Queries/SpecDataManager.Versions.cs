namespace Velmorra.Data;

/// <summary>How far the running version goes, and its league.</summary>
public partial class SpecDataManager
{
    const int SeedWithoutLeague = 1000;

    /// <summary>The row of the running version, else the last one.</summary>
    public SpecMobileVersion? GetVersionSpec() =>
        specData.mobile_version?.Find(row => row.android == AppVersion.Text) ?? specData.mobile_version?.LastOrDefault();

    public bool IsOverMaxLevel(int level) => GetVersionSpec() is { } version && level > version.max_level;

    public bool IsCheckVersionSpecMaxLevel(int level) => GetVersionSpec() is { } version && level >= version.max_level;

    public SpecLeague? GetCurrentLeagueSpec() =>
        GetVersionSpec() is { } version ? specData.league?.Find(row => row.id == version.league_id) : null;

    public int GetVersionSpecSeed() => GetCurrentLeagueSpec()?.random_seed ?? SeedWithoutLeague;
}
