using Module_3Match;
using Velmorra.Data;

namespace Velmorra.Tables;

/// <summary>Reads the levels, in the order of their numbers.</summary>
static class Levels
{
    public static GameJsonData[] Read(string assets, TableReport report)
    {
        while (true)
            try { return Read(LevelFile.In(Path.Combine(assets, "levels")), report); }
            // The level editor has just replaced a level's text file by a JSON file. The next attempt reads the new file.
            catch (FileNotFoundException) { }
    }

    static GameJsonData[] Read(List<string> files, TableReport report)
    {
        var levels = new List<GameJsonData>();
        foreach (string path in files)
        {
            string name = $"levels/{Path.GetFileName(path)}";
            try
            {
                var level = LevelFile.Read(path);
                ShippingCheck.Run(level);
                levels.Add(level);
            }
            catch (LevelTextException error)
            {
                report.Add($"{name}({error.Line})", error.Message);
            }
            catch (LevelFormatException error)
            {
                report.Add(name, error.Message);
            }
        }
        foreach (var same in levels.GroupBy(level => level.id).Where(same => same.Count() > 1))
            report.Add("levels", $"level {same.Key} has more than one file");
        return [.. levels.OrderBy(level => level.id)];
    }
}
