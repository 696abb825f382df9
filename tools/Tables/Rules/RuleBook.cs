using Velmorra.Data;

namespace Velmorra.Tables;

/// <summary>What the game takes for granted about its tables.</summary>
static class RuleBook
{
    public static void Check(ResGetSpecAllData tables, Report report)
    {
        ReferenceRules.Check(tables, report);
        LevelRules.Check(tables, report);
        ItemRules.Check(tables, report);
        EventRules.Check(tables, report);
        ShopRules.Check(tables, report);
        StoryRules.Check(tables, report);
    }
}
