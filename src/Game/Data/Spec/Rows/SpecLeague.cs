namespace Velmorra.Data;

/// <summary>A league season.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecLeague
{
    public int id;
    public int league_max_user_count;

    /// <summary>Added to a league level to choose its level record.</summary>
    public int random_seed;
    public DateTime start_datetime;
    public DateTime end_datetime;
}
