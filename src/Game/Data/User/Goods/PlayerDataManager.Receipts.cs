namespace Velmorra.Data;

/// <summary>
/// Purchases, gifts and other things from outside. A receipt for each makes sure that the player gets its goods exactly once.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>
    /// Gives the player the goods of a purchase, prize or gift, and removes it from <see cref="Dues"/>. Both changes are saved
    /// together. False if the player has had the goods already, perhaps on another device.
    /// </summary>
    public static bool Receive(IFromOutside thing, List<SpecReward> goods, EarnedBy earnedBy, string at, string atDetail)
    {
        Dues.Settle(thing);
        if (!Sign(new() { key = thing.Key, goods = goods.ConvertAll(static one => new UserItemData_Real(one.item_id, one.reward_count)) })) return false;
        GetSaveItems(goods, earnedBy, at, atDetail);
        return true;
    }

    /// <summary>Adds a receipt to the record. False if the player has had the goods already; otherwise the caller hands them out.</summary>
    public static bool Sign(UserReceiptData receipt)
    {
        var receipts = Record.user_receipt_list ??= [];
        // The new receipt gets the latest date of all, even if the clock is behind. Otherwise it might be dropped at once, as the
        // oldest are.
        if (receipt.received == 0) receipt.received = Math.Max(Now, receipts.Select(static one => one.received).DefaultIfEmpty().Max() + 1);
        if (receipt.IsIn(receipts)) return false;
        receipts.Add(receipt);
        UserReceiptData.Thin(receipts);
        return true;
    }

    /// <summary>
    /// Hands out again what the player had received in a record that was replaced by this one. Leaves out purchases, which the
    /// shop hands out.
    /// </summary>
    static void ReceiveAgain()
    {
        foreach (var lost in Dues.Of<UserReceiptData>().FindAll(static lost => lost.shop_id == 0))
        {
            Dues.Settle(lost);
            if (Sign(lost))
                GetSaveItems(lost.goods.ConvertAll(static one => new SpecReward { item_id = one.item_id, reward_count = (int)one.item_value }),
                    EarnedBy.Default, "OtherDevice", lost.key);
        }
    }
}
