using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.Shop;

/// <summary>A product that was paid for. It stands in <see cref="Dues"/> until the player has the goods.</summary>
public sealed class Purchase
{
    const string Reason = "PurchaseByPackage";

    public int shop_id;
    public string place = "";
    public List<SpecReward> extras = [];

    /// <summary>All that a purchase brings.</summary>
    public static List<SpecReward> Goods(SpecShop product, IReadOnlyList<(ItemType type, int amount)>? extras = null) =>
        [.. SpecDataManager.Instance.GetRewardDataList(product.reward_group_id), .. Rewards(extras)];

    static IEnumerable<SpecReward> Rewards(IReadOnlyList<(ItemType type, int amount)>? extras) =>
        (extras ?? []).Select(static extra => new SpecReward { item_id = (int)extra.type, reward_count = extra.amount });

    /// <summary>Whenever the program ends, the goods are in the player's record or still due.</summary>
    internal static void Complete(SpecShop product, string place, IReadOnlyList<(ItemType type, int amount)>? extras)
    {
        var purchase = new Purchase { shop_id = product.id, place = place, extras = [.. Rewards(extras)] };
        Dues.Keep(purchase);
        PlayerDataManager.SaveUserData(uploadServer: false);
        purchase.Grant();
    }

    /// <summary>For the start, right after the login step: the program may have died before the goods were handed out.</summary>
    public static void GrantLeftovers()
    {
        foreach (var purchase in Dues.Of<Purchase>()) purchase.Grant();
    }

    /// <summary>One write holds the counts, the goods, and that nothing is due any more.</summary>
    void Grant()
    {
        // A product that this version doesn't know waits for one that does.
        if (SpecDataManager.Instance.GetShopData(shop_id) is not { } product) return;
        Dues.Settle(this);
        PlayerDataManager.IncreaseShopGoodsPurchaseCount(shop_id);
        LocalUserDataManager.IncreaseShopPurchaseCount(shop_id);
        AppEventDataManager.appEventUserData.pay_count++;
        AppEventDataManager.appEventUserData.pay_amount += product.price;
        if (product.InAppID == InAppID.VIPPass) SeasonPassTrack.Activate(extras);
        else PlayerDataManager.GetSaveItems([.. Goods(product), .. extras], EarnedBy.PurchaseByPackage, Reason, Reason);
        AppEventManager.SendAppEventPurchase(product.item_bundle, product.price, place);
        PlayerDataManager.SaveUserData(uploadServer: true);
    }
}
