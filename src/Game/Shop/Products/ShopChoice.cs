using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Shop;

/// <summary>Which products a player may see, and in which order.</summary>
public static class ShopChoice
{
    /// <summary>Packs in the short shop.</summary>
    const int MAX_BUNDLE_SHOWN_COUNT = 2;

    /// <summary>Single goods in the short shop.</summary>
    public static int MAX_COIN_SHOWN_COUNT => ABTest.ShopTest.IsABTestRunning() ? ABTest.ShopTest.ShopCoinShowCount() : 2;

    public static List<SpecShop> Of(bool isFold, int puTier)
    {
        int bundles = isFold ? MAX_BUNDLE_SHOWN_COUNT : int.MaxValue, singles = isFold ? MAX_COIN_SHOWN_COUNT : int.MaxValue;
        var chosen = new List<SpecShop>();
        foreach (int shopId in SpecDataManager.Instance.GetShopPriorities(isFold, puTier))
        {
            if (SpecDataManager.Instance.GetShopData(shopId) is not { } product || !IsOnSale(product)) continue;
            int goods = SpecDataManager.Instance.GetRewardDataList(product.reward_group_id).Count;
            if (goods == 0 || (goods > 1 ? bundles : singles) == 0) continue;
            if (goods > 1) bundles--;
            else singles--;
            chosen.Add(product);
        }
        return chosen;
    }

    static bool IsOnSale(SpecShop product) => product.is_open == 1 && !HasItsMoment(product.InAppID) && !IsSoldOut(product)
        && (product.InAppID != InAppID.CoinPackage0 || MAX_COIN_SHOWN_COUNT > 1);

    static bool IsSoldOut(SpecShop product) =>
        product.max_purchase_count > 0 && LocalUserDataManager.GetShopPurchaseData(product.id)?.purchaseCount >= product.max_purchase_count;

    /// <summary>Sold only when the player is offered it, not from the shelf.</summary>
    static bool HasItsMoment(InAppID product) => product is InAppID.VIPPass
        or InAppID.WarmWelcomeBundle or InAppID.DontGiveUpBundle1 or InAppID.DontGiveUpBundle2 or InAppID.HardLevelBundle
        or InAppID.HardLevelBundle_VIP or InAppID.WeekendBundle or InAppID.EpisodeClearBundle;
}
