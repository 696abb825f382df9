/*
 * Checks the products first, then the promotions and periods that refer to them by id. A row check
 * gives null for a good row, or else the column and the message of its fault, while conditions on
 * a whole table go through Need.
 */
using Velmorra.Data;

namespace Velmorra.Tables;

/// <summary>Every offer that is placed exists, and every spending tier has a shop.</summary>
static class ShopRules
{
    public static void Check(ResGetSpecAllData tables, Report report)
    {
        report.Each(tables.shop, row => row.price > 0 && !string.IsNullOrEmpty(row.item_bundle) ? null : ("price", "a product has a price and a key"));
        // Keys a, a and b leave 2 distinct ones for 3 rows, which is a fault.
        report.Need(tables.shop!.DistinctBy(row => row.item_bundle).Count() == tables.shop!.Count, tables.shop, "gives two products one key");

        report.Each(tables.shop_promotion, row => HasProduct(row.shop_id) ? null : ("shop_id", $"there is no product {row.shop_id}"));
        report.Each(tables.shop_promotion, row => row.pu_tier is >= 0 and < SpecDataManager.SpendingTiers ? null : ("pu_tier", "tiers are 0 to 5"));
        // A row with priority 0 doesn't count here, so a tier that has only such rows is reported.
        for (int tier = 0; tier < SpecDataManager.SpendingTiers; tier++)
            report.Need(tables.shop_promotion!.Exists(row => row.pu_tier == tier && row.priority > 0), tables.shop_promotion, $"shows nothing to tier {tier}");

        report.Each(tables.shop_period, row => HasProduct(row.shop_id) ? null : ("shop_id", $"there is no product {row.shop_id}"));
        report.Each(tables.shop_period, row => row is { start_weekday: >= 1 and <= 7, end_weekday: >= 1 and <= 7 } ? null : ("start_weekday", "weekdays are 1 to 7"));

        bool HasProduct(int id) => tables.shop!.Exists(row => row.id == id);
    }
}
