namespace Velmorra.Data;

/// <summary>A game that was begun without the server, by a player who already has another game on the server.</summary>
static class BegunAlone
{
    /// <summary>
    /// Removes purchases, prizes and gifts from the begun game, and returns them for the game on the server. Otherwise the player
    /// would have them in both games.
    /// </summary>
    public static UserData TakeFromOutside(UserData begun)
    {
        var dues = (begun.user_due_list ?? []).ToLookup(static due => due.IsEarned);
        var outside = new UserData { user_receipt_list = begun.user_receipt_list, user_due_list = [.. dues[false]] };
        foreach (var receipt in begun.user_receipt_list ?? []) TakeBack(begun, receipt);
        begun.user_receipt_list = null;
        begun.user_due_list = dues[true].Any() ? [.. dues[true]] : null;
        return outside;
    }

    /// <summary>
    /// Takes the goods of a receipt out of the game, unless they were spent. Lives may stay, since they
    /// come back by themselves anyway.
    /// </summary>
    static void TakeBack(UserData begun, UserReceiptData receipt)
    {
        var product = SpecDataManager.Instance.GetShopData(receipt.shop_id);
        if (product?.InAppID == InAppID.VIPPass) begun.is_season_pass = 0;
        else if (product != null)
            TakeBack(begun, SpecDataManager.Instance.GetRewardDataList(product.reward_group_id).Select(static one => (one.item_id, (long)one.reward_count)));
        TakeBack(begun, receipt.goods.Select(static one => (one.item_id, one.item_value)));
    }

    static void TakeBack(UserData begun, IEnumerable<(int Item, long Count)> goods)
    {
        foreach (var (item, count) in goods)
        {
            if (item == (int)ItemType.Coin) begun.coin = (int)Math.Max(0, begun.coin - count);
            else if (begun.user_item_list.Find(entry => entry.item_id == item) is { } entry) entry.item_value = Math.Max(0, entry.item_value - count);
        }
    }
}
