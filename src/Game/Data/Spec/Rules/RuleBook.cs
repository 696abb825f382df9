namespace Velmorra.Data;

/// <summary>What the game takes for granted about its tables.</summary>
public static class RuleBook
{
    public static void Check(ResGetSpecAllData tables, string assets, TableReport report)
    {
        ReferenceRules.Check(tables, report);
        LevelRules.Check(tables, assets, report);
        ItemRules.Check(tables, report);
        EventRules.Check(tables, report);
        ShopRules.Check(tables, report);
        StoryRules.Check(tables, Pictures(assets), report);
        TextRules.Check(tables, assets, report);
    }

    /// <summary>The names of all pictures, without their folders: the game looks a picture up by its file's name alone.</summary>
    static HashSet<string> Pictures(string assets) =>
        [.. Directory.GetFiles(Path.Combine(assets, "art"), "*.svg", SearchOption.AllDirectories).Select(file => Path.GetFileNameWithoutExtension(file))];
}
