/*
 * Checks that the rows which boosters and coin products rely on exist, and that continues, options
 * and draws hold usable values. Check is one pass over independent rules, whose faults gather in
 * the report.
 */
namespace Velmorra.Data;

/// <summary>Rules for boosters, continues, options and draws.</summary>
static class ItemRules
{
    public static void Check(ResGetSpecAllData tables, TableReport report)
    {
        // Takes each number between the two boosters, both ends included, which is why 1 is added
        // to the difference. A number inserted between them in ItemType therefore needs a row too.
        foreach (var item in Enumerable.Range((int)ItemType.PreBoosterHBomb, (int)ItemType.BoosterShuffle - (int)ItemType.PreBoosterHBomb + 1)
                .Select(id => (ItemType)id).Append(ItemType.photo_album_ticket))
            report.Need(tables.item!.Exists(row => row.id == (int)item), tables.item, $"needs a row {(int)item}: without it nobody can use {item}");
        foreach (var product in Enum.GetValues<ShopCoin>())
            report.Need(tables.shop_coin!.Exists(row => row.id == product), tables.shop_coin, $"needs a row {product}");
        // Tests the price as written in the table, not Price, which adds the surcharge of a test.
        report.Each(tables.shop_coin, "price", "a product costs coins", row => row.price > 0);

        report.Need(tables.continue_info!.Count > 0, tables.continue_info, "needs a row");
        report.Each(tables.continue_info, "price", "a continue costs coins and gives moves", row => row.price > 0 && row.extra_move > 0);
        // Writes the parsed pairs out again and compares the texts, so whatever the parser drops
        // or changes shows up as a difference. Null equals an empty list.
        report.Each(tables.continue_info, "pre_booster_list", "write pairs of one digit each, such as 4|1,6|2", row =>
            string.Join(',', row.PreBoosters.Select(pair => $"{(int)pair.itemType}|{pair.count}")) == (row.pre_booster_list ?? ""));

        report.Each(tables.option, "option_id", "an option has a name and a value", row =>
            !string.IsNullOrWhiteSpace(row.option_id) && row.option_value != null);
        report.Need(tables.option!.DistinctBy(row => row.option_id).Count() == tables.option!.Length, tables.option, "names an option twice");

        report.Each(tables.gatcha_reward, "reward_group_id", "the draw pays nothing", row => row.reward_desc != "0" || row.reward_group_id != 0);
        // "10-20" and "10-10" pass, "20-10" fails.
        report.Each(tables.gatcha_reward, "reward_desc", "write 0, or a range such as 10-20", row =>
            row.reward_desc == "0" || SpecDataManager.ReadRange(row.reward_desc) is var (min, max) && min <= max);
        report.Each(tables.gatcha_reward, "probability", "can't be below 0", row => row.probability >= 0);
        report.Each(tables.pinyata_prob, "probability", "can't be below 0", row => row.probability >= 0);
    }
}
