namespace Velmorra.Data;

/// <summary>
/// How much content a version of the program shows. If the table names no last level, the build fills in the highest one.
/// </summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecMobileVersion
{
    public int id;

    /// <summary>The version text of the program.</summary>
    public string? android;
    public string? ios;
    public int max_episode;
    public int max_level;
    public int league_id;
}
