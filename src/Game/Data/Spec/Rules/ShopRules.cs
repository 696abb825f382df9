/*
 * Checks that products have a price and a key of their own, and that offers and their weekdays
 * point to existing products. Check also makes sure that each spending tier sees something in the
 * whole shop.
 */
namespace Velmorra.Data;

/// <summary>Checks the products and offers of the shop. Players of every spending tier must get an offer.</summary>
static class ShopRules
{
    public static void Check(ResGetSpecAllData tables, TableReport report)
    {
        report.Each(tables.shop, "price", "a product has a price and a key", row => row.price > 0 && !string.IsNullOrEmpty(row.item_bundle));
        // Fewer distinct keys than rows means that a key is used twice.
        report.Need(tables.shop!.DistinctBy(row => row.item_bundle).Count() == tables.shop!.Count, tables.shop, "gives two products one key");

        report.Each(tables.shop_promotion, "shop_id", row => $"there is no product {row.shop_id}", row => HasProduct(row.shop_id));
        report.Each(tables.shop_promotion, "pu_tier", "tiers are 0 to 5", row => row.pu_tier is >= 0 and < SpecDataManager.SpendingTiers);
        // Only a priority above 0 counts, because 0 hides an offer in the whole shop. A place in
        // the short shop alone doesn't help a tier.
        for (int tier = 0; tier < SpecDataManager.SpendingTiers; tier++)
            report.Need(tables.shop_promotion!.Exists(row => row.pu_tier == tier && row.priority > 0), tables.shop_promotion,
                $"shows nothing to tier {tier}");

        report.Each(tables.shop_period, "shop_id", row => $"there is no product {row.shop_id}", row => HasProduct(row.shop_id));
        // Start and end aren't compared, so 6 to 2 passes.
        report.Each(tables.shop_period, "start_weekday", "weekdays are 1 to 7", row =>
            row is { start_weekday: >= 1 and <= 7, end_weekday: >= 1 and <= 7 });

        bool HasProduct(int id) => tables.shop!.Exists(row => row.id == id);
    }
}
