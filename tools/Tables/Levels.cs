using System.Text.Json;
using Module_3Match;
using Velmorra.Engine.Storage;

namespace Velmorra.Tables;

/// <summary>Reads the levels, in the order of their numbers.</summary>
static class Levels
{
    public static GameJsonData[] Read(string assets, Report report)
    {
        var folder = Path.Combine(assets, "levels");
        if (!Directory.Exists(folder))
            return [];

        var levels = new List<GameJsonData>();
        foreach (var path in Directory.GetFiles(folder, "*.json"))
        {
            var file = $"levels/{Path.GetFileName(path)}";
            try
            {
                if (Json.Read<GameJsonData>(File.ReadAllText(path)) is { } level)
                    levels.Add(level);
            }
            catch (JsonException error)
            {
                report.Add(file, error.Message);
            }
        }
        return [.. levels.OrderBy(level => level.id)];
    }
}
