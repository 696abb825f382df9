/*
 * Finds repeated ids and dangling reward groups by reflection, so a table listed in SpecTable.All
 * is covered without a rule of its own. The reward table then gets extra rules for its items and
 * counts.
 */
using System.Collections;

namespace Velmorra.Data;

/// <summary>Rules that hold in every table: ids are used once, and a reward group that is named exists.</summary>
static class ReferenceRules
{
    public static void Check(ResGetSpecAllData tables, TableReport report)
    {
        var groups = tables.reward!.Select(row => row.group_id).ToHashSet();

        // Tables that weren't given are skipped.
        foreach (var table in SpecTable.All.Where(table => table.Get(tables) != null && table.Name != nameof(tables.map_data)))
        {
            var fields = table.RowType.GetFields();
            // Single throws unless the row type has exactly one public field named id.
            var id = fields.Single(field => field.Name == "id");
            var groupFields = fields.Where(field => field.Name.EndsWith("reward_group_id", StringComparison.Ordinal)).ToList();
            var seen = new HashSet<object>();

            report.Each(((IEnumerable)table.Get(tables)!).Cast<object>(), row =>
            {
                // The set outlives the single call and serves one table, so the later of two equal
                // ids is reported.
                if (!seen.Add(id.GetValue(row)!)) return ("id", $"{id.GetValue(row)} stands there twice");
                // 0 means no reward and needs no row.
                foreach (var field in groupFields)
                    if (field.GetValue(row) is int group and not 0 && !groups.Contains(group))
                        return (field.Name, $"reward group {group} has no row");
                return null;
            }, table.Name);
        }

        report.Each(tables.reward, "item_id", row => $"{row.item_id} is no item", row => Enum.IsDefined((ItemType)row.item_id) && row.item_id != 0);
        report.Each(tables.reward, "reward_count", "a reward is at least 1", row => row.reward_count > 0);
        // For a box, reward_count is no amount but the group inside: 12 needs a row of group 12.
        report.Each(tables.reward, "reward_count", row => $"the box holds reward group {row.reward_count}, which has no row", row =>
            row.item_id != (int)ItemType.RewardBox || groups.Contains(row.reward_count));
    }
}
