namespace Velmorra.Data;

/// <summary>A league. The server gives the league's row new dates and a new seed each week.</summary>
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
