using Velmorra.Data;
using Velmorra.Shop;

namespace Velmorra.Tests.Journey;

/// <summary>
/// What came from outside: bought, won as a prize or given. A record that gives way takes with it what was earned there, but not
/// this: the one that counts in the end has had each of them, once.
/// </summary>
sealed class Gifts
{
    /// <summary>As a device had them on its disk.</summary>
    readonly HashSet<string> given = [];
    int sold, coins;

    public void Sell() => sold++;

    public void Add(Books books) => given.UnionWith(books.Gifts);

    /// <summary>Hears of all coins that the record gets. These are the ways in which it gets gifts.</summary>
    public void Pay(int count, string reason)
    {
        if (reason is "PurchaseByPackage" or "OtherDevice" or "CS" or "RewardByPhoto" or "RewardByLuxury" or "RewardByTalent" or "RewardByCalendar" or "RewardByComeback" or "RewardByTeam" or "RewardByHelp") coins += count;
    }

    /// <summary>Whenever the record is saved: what is new in it was paid, and nothing that it has had before.</summary>
    public string? Book(UserData player, ref Books books)
    {
        var before = books;
        var receipts = player.user_receipt_list ?? [];
        var news = receipts.FindAll(one => !before.Receipts.Contains(one.key));
        int paid = coins, worth = news.Sum(CoinsOf);
        coins = 0;
        if (news.Count > 0) books = books with { Receipts = [.. receipts.Select(static one => one.key)], Gifts = before.Gifts.Union(news.Select(static one => one.key)) };
        string list = string.Join(", ", news.Select(static one => one.key));
        if (news.Exists(one => before.Gifts.Contains(one.key))) return $"had twice: {list}";
        return paid == worth ? null : $"{paid} coins from outside, but {worth} for {(list == "" ? "nothing" : list)}";
    }

    static int CoinsOf(UserReceiptData gift)
    {
        var product = SpecDataManager.Instance.GetShopData(gift.shop_id);
        if (product?.InAppID == InAppID.VIPPass) return 0;
        var goods = product == null ? [] : Purchase.Goods(product);
        return goods.Where(static one => one.item_id == (int)ItemType.Coin).Sum(static one => one.reward_count)
            + (int)gift.goods.Where(static one => one.item_id == (int)ItemType.Coin).Sum(static one => one.item_value);
    }

    /// <summary>What the record that counts lacks.</summary>
    public IEnumerable<string> Missing(Books books)
    {
        foreach (string gift in given.Except(books.Gifts)) yield return gift;
        int bought = books.Gifts.Count(static gift => gift.StartsWith("shop:", StringComparison.Ordinal));
        if (bought != sold) yield return $"{sold} products were paid for, {bought} were handed out";
    }
}
