using System.Text.Json;
using Velmorra.Engine.Storage;

namespace Module_3Match;

public sealed partial class GameJsonData
{
    /// <summary>A new parsed level. A record that cannot be read is refused with an error that says where.</summary>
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

public sealed partial class MapJsonData
{
    public string ToJson() => Json.Write(this);
    public static MapJsonData? FromJson(string json) => Json.Read<MapJsonData>(json);
}

/// <summary>A level that cannot be read or built, with the field and the text at fault.</summary>
public sealed class LevelFormatException(string message) : Exception(message);
