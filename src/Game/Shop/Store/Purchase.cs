using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.Shop;

/// <summary>A product that was paid for. It stands in <see cref="Dues"/> until the player has the goods.</summary>
public sealed class Purchase : IFromOutside
{
    const string Reason = "PurchaseByPackage";

    public string key = $"shop:{Random.Shared.NextInt64()}";
    public int shop_id;
    public string place = "";
    public List<SpecReward> extras = [];

    /// <summary>Whether the player chose the product from the whole shop, not from its first offers.</summary>
    public bool more;

    /// <summary>
    /// The month of the original purchase in US Pacific time, if the player gets the goods again because they were lost with a replaced
    /// record. 0 for a new purchase.
    /// </summary>
    public int year, month;

    /// <summary>
    /// For a pass that was bought while the device's clock was behind: the latest time that the clock had ever shown, in Unix seconds.
    /// Otherwise 0.
    /// </summary>
    public long latest;

    string IFromOutside.Key => key;

    /// <summary>All that a purchase brings.</summary>
    public static List<SpecReward> Goods(SpecShop product, IReadOnlyList<(ItemType type, int amount)>? extras = null) =>
        [.. SpecDataManager.Instance.GetRewardDataList(product.reward_group_id), .. Rewards(extras)];

    static IEnumerable<SpecReward> Rewards(IReadOnlyList<(ItemType type, int amount)>? extras) =>
        (extras ?? []).Select(static extra => new SpecReward { item_id = (int)extra.type, reward_count = extra.amount });

    /// <summary>
    /// Saves the purchase, then gives the player the goods. If the program ends in between, the player gets the goods at the next start.
    /// </summary>
    internal static void Complete(SpecShop product, string place, IReadOnlyList<(ItemType type, int amount)>? extras, bool isMore)
    {
        var purchase = new Purchase { shop_id = product.id, place = place, extras = [.. Rewards(extras)], more = isMore };
        Dues.Keep(purchase);
        PlayerDataManager.SaveUserData(uploadServer: false);
        purchase.Grant();
    }

    /// <summary>
    /// Gives the player the goods of earlier purchases that are missing: the program ended too early, or the player's record was replaced
    /// by one without these goods. Called when the game starts, also offline, and after each later login.
    /// </summary>
    public static void GrantLeftovers()
    {
        foreach (var lost in Dues.Of<UserReceiptData>().FindAll(static lost => lost.shop_id != 0))
        {
            Dues.Settle(lost);
            Dues.Keep(new Purchase
            {
                key = lost.key, shop_id = lost.shop_id, year = lost.year, month = lost.month, latest = lost.latest,
                extras = [.. Rewards(lost.goods.ConvertAll(static extra => ((ItemType)extra.item_id, (int)extra.item_value)))],
            });
        }
        foreach (var purchase in Dues.Of<Purchase>()) purchase.Grant();
    }

    /// <summary>
    /// Gives the player the goods, counts the purchase and removes it from the <see cref="Dues"/>. All of this is saved together.
    /// </summary>
    void Grant()
    {
        // If only a newer version of the game knows the product, the purchase waits for the update.
        if (SpecDataManager.Instance.GetShopData(shop_id) is not { } product) return;
        Dues.Settle(this);
        var today = SpecNeeds.Calendar.PacificNow;
        bool isNew = year == 0, isPass = product.InAppID == InAppID.VIPPass;
        if (isNew) (year, month, latest) = (today.Year, today.Month, isPass ? PlayerDataManager.LatestOfSlowClock : 0);
        var receipt = new UserReceiptData
        {
            key = key, shop_id = shop_id, year = year, month = month, latest = latest,
            goods = extras.ConvertAll(static extra => new UserItemData_Real(extra.item_id, extra.reward_count)),
        };
        bool holdsPass = isPass && PlayerDataManager.HoldsPass(receipt);
        if (!PlayerDataManager.Sign(receipt)) return;
        ShopChoice.BeginAnew(shop_id);
        PlayerDataManager.IncreaseShopGoodsPurchaseCount(shop_id);
        if (!isPass) PlayerDataManager.GetSaveItems([.. Goods(product), .. extras], EarnedBy.PurchaseByPackage, Reason, Reason);
        else if (holdsPass) SeasonPassTrack.Activate(extras);
        if (isNew) Count(product);
        PlayerDataManager.SaveUserData(uploadServer: true);
    }

    void Count(SpecShop product)
    {
        LocalUserDataManager.IncreaseShopPurchaseCount(shop_id);
        AppEventDataManager.appEventUserData.pay_count++;
        AppEventDataManager.appEventUserData.pay_amount += product.price;
        AppEventManager.SendAppEventPurchase(product.item_bundle, product.price, place, more);
    }
}
