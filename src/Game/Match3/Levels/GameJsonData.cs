namespace Module_3Match;

/// <summary>A level as it is stored and sent.</summary>
public sealed partial class GameJsonData
{
    public int id;
    public MapJsonData? board;
    public int moves;

    /// <summary>The move limit for one group of a test; 0 without one.</summary>
    public int moves_b;
    public string? missions;
    public string? dynamic_balance;
    public float dynamic_rate;
    public int map_type;
    public string? tutorials;

    /// <summary>A <see cref="MaptoolManager.DifficultyType"/>.</summary>
    public int difficulty;
}
