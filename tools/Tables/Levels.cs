using Module_3Match;

namespace Velmorra.Tables;

/// <summary>Reads the levels, in the order of their numbers.</summary>
static class Levels
{
    public static GameJsonData[] Read(string assets, Report report)
    {
        string folder = Path.Combine(assets, "levels");
        if (!Directory.Exists(folder)) return [];

        var levels = new List<GameJsonData>();
        foreach (string path in Directory.GetFiles(folder, "*.txt"))
        {
            try
            {
                levels.Add(LevelTextFile.Read(path));
            }
            catch (LevelTextException error)
            {
                report.Add($"levels/{Path.GetFileName(path)}({error.Line})", error.Message);
            }
        }
        foreach (var same in levels.GroupBy(level => level.id).Where(same => same.Count() > 1))
            report.Add("levels", $"level {same.Key} has more than one file");
        return [.. levels.OrderBy(level => level.id)];
    }
}
