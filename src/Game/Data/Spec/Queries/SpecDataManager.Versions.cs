using System.Globalization;
using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>The content of the running version of the game, and its league.</summary>
public partial class SpecDataManager
{
    const int SeedWithoutLeague = 1000;

    /// <summary>The table row of the running version; the last row if that version has none.</summary>
    public SpecMobileVersion? GetVersionSpec() => VersionIn(specData);

    internal static SpecMobileVersion? VersionIn(ResGetSpecAllData tables) =>
        tables.mobile_version?.Find(row => row.android == AppVersion.Text) ?? tables.mobile_version?.LastOrDefault();

    public bool IsOverMaxLevel(int level) => GetVersionSpec() is { } version && level > version.max_level;

    public bool IsCheckVersionSpecMaxLevel(int level) => GetVersionSpec() is { } version && level >= version.max_level;

    public SpecLeague? GetCurrentLeagueSpec() =>
        GetVersionSpec() is { } version ? specData.league?.Find(row => row.id == version.league_id) : null;

    public int GetVersionSpecSeed() => GetCurrentLeagueSpec()?.random_seed ?? SeedWithoutLeague;

    // Nothing in the game calls this yet.

    /// <summary>"1.2.3" as 100203; 0 for a text that is no version.</summary>
    public static int GetAppIntVersion(string version)
    {
        var parts = version.Split('.');
        if (parts.Length >= 3 && Number(parts[0]) is { } major && Number(parts[1]) is { } minor && Number(parts[2]) is { } patch)
            return major * 100_000 + minor * 100 + patch;
        Log.Once($"No version: {version}");
        return 0;

        static int? Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;
    }
}
