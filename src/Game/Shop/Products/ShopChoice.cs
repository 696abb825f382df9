using System.Globalization;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Which products a player may see, and in which order.</summary>
public static class ShopChoice
{
    /// <summary>
    /// How many packs with several kinds of goods the shop shows before the player asks for all products. If there is a carousel, it counts
    /// as one of them.
    /// </summary>
    const int MAX_BUNDLE_SHOWN_COUNT = 2;

    /// <summary>How many products with only one kind of goods the shop shows before the player asks for all products.</summary>
    public static int MAX_COIN_SHOWN_COUNT => ABTest.ShopTest.IsABTestRunning() ? ABTest.ShopTest.ShopCoinShowCount() : 2;

    /// <summary>Whether the monthly pass can be offered: the player has reached its level, and doesn't have it yet.</summary>
    public static bool IsPassOffered => PlayerDataManager.Level >= OptionDataManager.SeasonPassStartLevel && !PlayerDataManager.IsSeasonPass;

    /// <summary>
    /// The products in the shop's carousel, which are the running offers. The carousel only belongs to the short list of products.
    /// </summary>
    public static List<SpecShop> Rolling(int puTier) => [.. SpecDataManager.Instance.GetRollingPromotionList(puTier)
        .Select(SpecDataManager.Instance.GetShopData).OfType<SpecShop>()
        .Where(static product => product.InAppID == InAppID.VIPPass
            ? IsPassOffered
            : BundleInfoManager.Instance.GetBundleInfo(product.InAppID)?.NeedToShowShop() == true)];

    public static List<SpecShop> Of(bool isFold, int puTier)
    {
        int bundles = isFold ? MAX_BUNDLE_SHOWN_COUNT - Math.Min(1, Rolling(puTier).Count) : int.MaxValue;
        int singles = isFold ? MAX_COIN_SHOWN_COUNT : int.MaxValue;
        var chosen = new List<SpecShop>();
        foreach (int shopId in SpecDataManager.Instance.GetShopPriorities(isFold, puTier))
        {
            if (SpecDataManager.Instance.GetShopData(shopId) is not { } product || !IsOnSale(product)) continue;
            int goods = SpecDataManager.Instance.GetRewardDataList(product.reward_group_id).Count;
            if (product.InAppID == InAppID.VIPPass)
            {
                // The pass is only skipped if no other product fits either.
                if (bundles <= 0 && singles <= 0) continue;
                bundles--;
            }
            else if (goods > 1 && bundles > 0) bundles--;
            else if (goods == 1 && singles > 0) singles--;
            else continue;
            chosen.Add(product);
        }
        return chosen;
    }

    static bool IsOnSale(SpecShop product) => product.is_open == 1 && product.InAppID switch
    {
        InAppID.VIPPass => IsPassOffered,
        InAppID.CoinPackage0 when MAX_COIN_SHOWN_COUNT < 2 => false,
        var kind => !IsSoldOut(product) && BundleInfoManager.Instance.GetBundleInfo(kind)?.NeedToShowShop() != false,
    };

    public static bool IsSoldOut(SpecShop product) => product.max_purchase_count > 0 && product.max_purchase_count <= Bought(product.id);

    /// <summary>How often the player has bought a product, on any device. When a sale is repeated, the count starts at 0 again.</summary>
    public static int Bought(int shopId)
    {
        var (here, all) = (LocalUserDataManager.GetShopPurchaseData(shopId), PlayerDataManager.GetShopGoodsData(shopId));
        return Math.Max(
            IsOver(shopId, here?.purchaseDatetime) ? 0 : here?.purchaseCount ?? 0,
            IsOver(shopId, all?.purchase_datetime) ? 0 : all?.purchase_count ?? 0);
    }

    /// <summary>Sets the counts of a product back to 0 if they are from a sale that is over. Called before a purchase is counted.</summary>
    public static void BeginAnew(int shopId)
    {
        if (IsOver(shopId, LocalUserDataManager.GetShopPurchaseData(shopId)?.purchaseDatetime)) LocalUserDataManager.UpdateShopPurchaseData(shopId, 0);
        if (IsOver(shopId, PlayerDataManager.GetShopGoodsData(shopId)?.purchase_datetime)) PlayerDataManager.UpdateShopGoodsData(shopId, 0);
    }

    static bool IsOver(int shopId, string? lastPurchase) =>
        DateTime.TryParse(lastPurchase, CultureInfo.InvariantCulture, out var date) && MNTimer.isResetShop(shopId, date);
}
