using Velmorra.Data;
using Velmorra.Shop;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Checks that the player gets each purchase, prize and gift exactly once. When a login keeps only one of two records, the coins
/// and stars won in the other are lost. But its purchases, prizes and gifts must move to the kept record.
/// </summary>
sealed class Gifts
{
    /// <summary>The reasons that reports give for gains from outside.</summary>
    static readonly HashSet<string> reasons =
    [
        "PurchaseByPackage", "OtherDevice", "CS", "RewardByPhoto", "RewardByLuxury", "RewardByTalent",
        "RewardByCalendar", "RewardByComeback", "RewardByTeam", "RewardByHelp",
    ];

    /// <summary>Keys of all gifts that a record on a device's disk has ever had.</summary>
    readonly HashSet<string> given = [];
    int sold, paid;

    public void Sell() => sold++;

    public void Add(Books books) => given.UnionWith(books.Gifts);

    /// <summary>Notes a gain that was reported, if it came from outside.</summary>
    public void Pay(ItemType item, int count, string reason)
    {
        if (IsCounted(item) && reasons.Contains(reason)) paid += count;
    }

    /// <summary>
    /// Called whenever the record is saved. The new receipts must match what was paid since the last save, and no gift may get a
    /// second receipt. Returns what is wrong, or null.
    /// </summary>
    public string? Book(UserData player, ref Books books)
    {
        var before = books;
        var receipts = player.user_receipt_list ?? [];
        var news = receipts.FindAll(one => !before.Receipts.Contains(one.key));
        int worth = news.Sum(CountGoods), had = paid;
        paid = 0;
        if (news.Count > 0)
            books = books with { Receipts = [.. receipts.Select(static one => one.key)], Gifts = before.Gifts.Union(news.Select(static one => one.key)) };
        string list = string.Join(", ", news.Select(static one => one.key));
        if (news.Exists(one => before.Gifts.Contains(one.key))) return $"had twice: {list}";
        return had == worth ? null : $"{had} things from outside, but {worth} for {(list == "" ? "nothing" : list)}";
    }

    /// <summary>How many things a gift or a purchase holds. The monthly pass holds none: its gifts come with its steps.</summary>
    static int CountGoods(UserReceiptData gift)
    {
        var product = SpecDataManager.Instance.GetShopData(gift.shop_id);
        if (product?.InAppID == InAppID.VIPPass) return 0;
        var goods = product == null ? [] : Purchase.Goods(product);
        return goods.Where(static one => IsCounted((ItemType)one.item_id)).Sum(static one => one.reward_count)
            + (int)gift.goods.Where(static one => IsCounted((ItemType)one.item_id)).Sum(static one => one.item_value);
    }

    /// <summary>Whether a thing can be counted exactly: not lives, which stop at their cap, nor unlimited times, which run out.</summary>
    static bool IsCounted(ItemType item) => item is ItemType.Coin or >= ItemType.PreBoosterHBomb and <= ItemType.BoosterShuffle or ItemType.photo_album_ticket;

    /// <summary>Lists the gifts and purchases that are missing in these books.</summary>
    public IEnumerable<string> Missing(Books books)
    {
        foreach (string gift in given.Except(books.Gifts)) yield return gift;
        int bought = books.Gifts.Count(static gift => gift.StartsWith("shop:", StringComparison.Ordinal));
        if (bought != sold) yield return $"{sold} products were paid for, {bought} were handed out";
    }
}
