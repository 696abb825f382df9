namespace Velmorra.Data;

/// <summary>
/// Purchases, gifts and other things from outside. A receipt for each makes sure that the player gets its goods exactly once.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>
    /// Gives the player the goods of a purchase, prize or gift, and removes its entry from <see cref="Dues"/>. Both changes are
    /// saved together. False if the player has received the goods before, perhaps on another device.
    /// </summary>
    public static bool Receive(IFromOutside thing, List<SpecReward> goods, EarnedBy earnedBy, string at, string atDetail)
    {
        Dues.Settle(thing);
        if (!Sign(new() { key = thing.Key, goods = goods.ConvertAll(static one => new UserItemData_Real(one.item_id, one.reward_count)) })) return false;
        GetSaveItems(goods, earnedBy, at, atDetail);
        return true;
    }

    /// <summary>
    /// Adds a receipt to the record, before the caller hands out the goods. False if the player has received them before.
    /// </summary>
    public static bool Sign(UserReceiptData receipt)
    {
        var receipts = Record.user_receipt_list ??= [];
        // The new receipt is dated after all others, even if the clock is behind. Otherwise it might count as the oldest one and
        // be dropped.
        if (receipt.received == 0) receipt.received = Math.Max(Now, receipts.Select(static one => one.received).DefaultIfEmpty().Max() + 1);
        if (receipt.IsIn(receipts)) return false;
        receipts.Add(receipt);
        UserReceiptData.Thin(receipts);
        return true;
    }

    /// <summary>
    /// After this record has replaced another one: gives the player again what was received in the other. Skips
    /// purchases, which the shop hands out.
    /// </summary>
    static void ReceiveAgain()
    {
        foreach (var lost in Dues.Of<UserReceiptData>().FindAll(static lost => lost.shop_id == 0))
        {
            Dues.Settle(lost);
            if (HasOneForAbsence(lost)) lost.goods.Clear();
            if (Sign(lost))
                GetSaveItems(lost.goods.ConvertAll(static one => new SpecReward { item_id = one.item_id, reward_count = (int)one.item_value }),
                    EarnedBy.Default, "OtherDevice", lost.key);
        }
    }

    /// <summary>
    /// Whether this is a present for coming back, and the record already has one for the same absence: two devices may have paid it, on
    /// different days. Presents for two absences are at least as many days apart as the shortest absence that brings one.
    /// </summary>
    static bool HasOneForAbsence(UserReceiptData lost)
    {
        int shortest = (SpecDataManager.Instance.specData.comeback_reward ?? []).Select(static row => row.comback_daycount).DefaultIfEmpty().Min();
        return lost.ComebackDay is { } day
            && Record.user_receipt_list?.Exists(had => had.goods.Count > 0 && had.ComebackDay is { } other && Math.Abs(day - other) < shortest) == true;
    }
}
