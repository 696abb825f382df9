using System.Text.Json;
using Velmorra.Engine.Storage;

namespace Module_3Match;

/// <summary>A level as it is stored and sent.</summary>
public sealed class GameJsonData
{
    public int id;
    public MapJsonData? board;
    public int moves;

    /// <summary>
    /// The number of moves for players in the test group, while a test of move limits runs; 0 if they get the usual number.
    /// </summary>
    public int moves_b;
    public string? missions;
    public string? dynamic_balance;
    public float dynamic_rate;
    public int map_type;
    public string? tutorials;

    /// <summary>A <see cref="MaptoolManager.DifficultyType"/>.</summary>
    public int difficulty;

    /// <summary>Parses the record. If that fails, throws a <see cref="LevelFormatException"/> that says where the fault is.</summary>
    public MapData ConvertToData()
    {
        try
        {
            var map = new MapData(this);
            LevelCheck.Run(map);
            return map;
        }
        catch (LevelFormatException error) { throw new LevelFormatException($"level {id}: {error.Message}"); }
    }

    public static GameJsonData FromJson(string json)
    {
        try { return Json.Read<GameJsonData>(json) ?? throw new LevelFormatException("the level record is empty"); }
        catch (JsonException error) { throw new LevelFormatException($"the level record is no level: {error.Message}"); }
    }

    public string ToJson() => Json.Write(this);
}
