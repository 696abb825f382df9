namespace Velmorra.Data;

/// <summary>A league season.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecLeague
{
    public int id;
    public int league_max_user_count;

    /// <summary>Added to the number of a league level. The sum decides which level record that league level uses.</summary>
    public int random_seed;
    public DateTime start_datetime;
    public DateTime end_datetime;
}
