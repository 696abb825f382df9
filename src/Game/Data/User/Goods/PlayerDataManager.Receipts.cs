namespace Velmorra.Data;

/// <summary>What comes from outside the record, and whose goods it must have exactly once.</summary>
public static partial class PlayerDataManager
{
    /// <summary>In one write the goods are the player's, and are due no more. False if the player has had them, be it on another device.</summary>
    public static bool Receive(IFromOutside thing, List<SpecReward> goods, EarnedBy earnedBy, string at, string atDetail)
    {
        Dues.Settle(thing);
        if (!Sign(new() { key = thing.Key, goods = goods.ConvertAll(static one => new UserItemData_Real(one.item_id, one.reward_count)) })) return false;
        GetSaveItems(goods, earnedBy, at, atDetail);
        return true;
    }

    /// <summary>False if these goods were had. Else whoever signs hands them out.</summary>
    public static bool Sign(UserReceiptData receipt)
    {
        var receipts = Record.user_receipt_list ??= [];
        // A clock that is behind, or was ahead before, doesn't make it as old as those that are forgotten.
        if (receipt.received == 0) receipt.received = Math.Max(Now, receipts.Select(static one => one.received).DefaultIfEmpty().Max() + 1);
        if (receipt.IsIn(receipts)) return false;
        receipts.Add(receipt);
        UserReceiptData.Thin(receipts);
        return true;
    }

    /// <summary>Went with a record that was replaced, and comes back in this one. The shop does that for what was bought.</summary>
    static void ReceiveAgain()
    {
        foreach (var lost in Dues.Of<UserReceiptData>().FindAll(static lost => lost.shop_id == 0))
        {
            Dues.Settle(lost);
            if (Sign(lost)) GetSaveItems(lost.goods.ConvertAll(static one => new SpecReward { item_id = one.item_id, reward_count = (int)one.item_value }), EarnedBy.Default, "OtherDevice", lost.key);
        }
    }
}
