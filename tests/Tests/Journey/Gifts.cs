using Velmorra.Data;
using Velmorra.Shop;

namespace Velmorra.Tests.Journey;

/// <summary>
/// What came from outside: bought, won as a prize or given. A record that gives way takes with it what was earned there, but not
/// this: the one that counts in the end has had each of them, once.
/// </summary>
sealed class Gifts
{
    /// <summary>The ways in which they come, as the reports name them.</summary>
    static readonly HashSet<string> reasons =
    [
        "PurchaseByPackage", "OtherDevice", "CS", "RewardByPhoto", "RewardByLuxury", "RewardByTalent", "RewardByCalendar", "RewardByComeback", "RewardByTeam", "RewardByHelp",
    ];

    /// <summary>As a device had them on its disk.</summary>
    readonly HashSet<string> given = [];
    int sold, paid;

    public void Sell() => sold++;

    public void Add(Books books) => given.UnionWith(books.Gifts);

    /// <summary>Hears of all that the record gets.</summary>
    public void Pay(ItemType item, int count, string reason)
    {
        if (IsCounted(item) && reasons.Contains(reason)) paid += count;
    }

    /// <summary>Whenever the record is saved: what is new in it was paid, and nothing that it has had before.</summary>
    public string? Book(UserData player, ref Books books)
    {
        var before = books;
        var receipts = player.user_receipt_list ?? [];
        var news = receipts.FindAll(one => !before.Receipts.Contains(one.key));
        int worth = news.Sum(CountGoods), had = paid;
        paid = 0;
        if (news.Count > 0) books = books with { Receipts = [.. receipts.Select(static one => one.key)], Gifts = before.Gifts.Union(news.Select(static one => one.key)) };
        string list = string.Join(", ", news.Select(static one => one.key));
        if (news.Exists(one => before.Gifts.Contains(one.key))) return $"had twice: {list}";
        return had == worth ? null : $"{had} things from outside, but {worth} for {(list == "" ? "nothing" : list)}";
    }

    /// <summary>The pass has steps instead.</summary>
    static int CountGoods(UserReceiptData gift)
    {
        var product = SpecDataManager.Instance.GetShopData(gift.shop_id);
        if (product?.InAppID == InAppID.VIPPass) return 0;
        var goods = product == null ? [] : Purchase.Goods(product);
        return goods.Where(static one => IsCounted((ItemType)one.item_id)).Sum(static one => one.reward_count)
            + (int)gift.goods.Where(static one => IsCounted((ItemType)one.item_id)).Sum(static one => one.item_value);
    }

    /// <summary>Lives stop at their cap, and times run out.</summary>
    static bool IsCounted(ItemType item) => item is ItemType.Coin or >= ItemType.PreBoosterHBomb and <= ItemType.BoosterShuffle or ItemType.photo_album_ticket;

    /// <summary>What the record that counts lacks.</summary>
    public IEnumerable<string> Missing(Books books)
    {
        foreach (string gift in given.Except(books.Gifts)) yield return gift;
        int bought = books.Gifts.Count(static gift => gift.StartsWith("shop:", StringComparison.Ordinal));
        if (bought != sold) yield return $"{sold} products were paid for, {bought} were handed out";
    }
}
