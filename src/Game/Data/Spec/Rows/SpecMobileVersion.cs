namespace Velmorra.Data;

/// <summary>How much content a version of the program shows.</summary>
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
