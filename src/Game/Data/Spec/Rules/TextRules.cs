/*
 * Looks up the names in shop rows, album rows and levels among the fallback texts, and reports
 * each one that is missing.
 */
using Module_3Match;
using Velmorra.Engine.UI;

namespace Velmorra.Data;

/// <summary>Checks that every text which a table or level names exists.</summary>
static class TextRules
{
    public static void Check(ResGetSpecAllData tables, string assets, TableReport report)
    {
        var texts = Texts.Read(assets, Texts.Fallback);
        report.Each(tables.shop, "item_name", row => $"there is no text {row.item_name}", row => texts.ContainsKey(row.item_name ?? ""));
        report.Each(tables.collect_album, "title_name", row => $"there is no text {row.title_name}", row => texts.ContainsKey(row.title_name ?? ""));
        // Unlike Each, which passes over a null table, this loop needs map_data to be filled
        // before the call.
        foreach (var level in tables.map_data!)
            foreach (string term in ShippingCheck.MissingTexts(level, texts.ContainsKey)) report.Add("levels", $"level {level.id}: there is no text {term}");
    }
}
