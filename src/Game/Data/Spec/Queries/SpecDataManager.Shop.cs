using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>
/// Products, and the places of offers for each spending tier. The places stay the same until the program ends, so that the shop
/// doesn't change while the player looks at it.
/// </summary>
public partial class SpecDataManager
{
    readonly int[]?[] cachedPriorities = new int[]?[SpendingTiers];
    readonly int[]?[] cachedFoldPriorities = new int[]?[SpendingTiers];
    readonly int[]?[] cachedRollingPromotionList = new int[]?[SpendingTiers];
    readonly int[] cachedPopularBadgeTargets = new int[SpendingTiers];
    readonly (int shopId, int priority)[]?[] cachedReadyPopupCandidateBundleList = new (int, int)[]?[SpendingTiers];
    readonly (int shopId, int priority)[]?[] cachedContinuePopupCandidateBundleList = new (int, int)[]?[SpendingTiers];
    readonly (int shopId, int priority)[]?[] cachedFailPopupCandidateBundleList = new (int, int)[]?[SpendingTiers];
    readonly (int shopId, int priority)[]?[] cachedMoreLivesPopupCandidateBundleList = new (int, int)[]?[SpendingTiers];

    public SpecShop? GetShopData(int idx) => specData.shop?.Find(row => row.id == idx);

    public SpecShop? GetShopData(InAppID inAppID)
    {
        if (SpecNeeds.Store.FindKey(inAppID) is not { } key || specData.shop == null) return null;
        // Countdowns call this every second, so it allocates nothing.
        foreach (var row in specData.shop)
            if (row.item_bundle == key) return row;
        return null;
    }

    public SpecShopCoin? GetCoinShopData(ShopCoin idx) => specData.shop_coin?.Find(row => row.id == idx);

    public List<SpecShopPeriod> GetShopPeriod(int shopIdx) => specData.shop_period?.FindAll(row => row.shop_id == shopIdx) ?? [];

    /// <summary>The first sale of a product that runs on any of these weekdays, from Monday 1 to Sunday 7; null if there is none.</summary>
    public SpecShopPeriod? FindShopPeriod(int shopIdx, int firstDay = 1, int lastDay = 7)
    {
        if (specData.shop_period == null) return null;
        foreach (var row in specData.shop_period)
            if (row.shop_id == shopIdx && row.start_weekday <= lastDay && firstDay <= row.end_weekday) return row;
        return null;
    }

    public int[] GetShopPriorities(bool isFold, int puTier) => isFold
        ? Placed(cachedFoldPriorities, puTier, row => row.fold_priority > 9 ? row.fold_priority : 0, ShopId)
        : Placed(cachedPriorities, puTier, row => row.priority, ShopId);

    public int[] GetRollingPromotionList(int puTier) =>
        Placed(cachedRollingPromotionList, puTier, row => row.fold_priority <= 9 ? row.fold_priority : 0, ShopId);

    /// <summary>The shop id of the product with the "popular" badge; 1 when none has it.</summary>
    public int GetPopularBadgeTarget(int puTier)
    {
        if (!IsTier(puTier)) return 1;
        if (cachedPopularBadgeTargets[puTier] == 0)
            cachedPopularBadgeTargets[puTier] = specData.shop_promotion?.Find(row => row.pu_tier == puTier && row.is_popular == 1)?.shop_id ?? 0;
        return Math.Max(1, cachedPopularBadgeTargets[puTier]);
    }

    public (int shopId, int priority)[] GetReadyPopupCandidateBundleList(int puTier) =>
        Placed(cachedReadyPopupCandidateBundleList, puTier, row => row.ready_candidate, row => (row.shop_id, row.ready_candidate));

    public (int shopId, int priority)[] GetContinuePopupCandidateBundleList(int puTier) =>
        Placed(cachedContinuePopupCandidateBundleList, puTier, row => row.continue_candidate, row => (row.shop_id, row.continue_candidate));

    public (int shopId, int priority)[] GetFailPopupCandidateBundleList(int puTier) =>
        Placed(cachedFailPopupCandidateBundleList, puTier, row => row.fail_candidate, row => (row.shop_id, row.fail_candidate));

    public (int shopId, int priority)[] GetMoreLivesPopupCandidateBundleList(int puTier) =>
        Placed(cachedMoreLivesPopupCandidateBundleList, puTier, row => row.morelives_candidate, row => (row.shop_id, row.morelives_candidate));

    static int ShopId(SpecShopPromotion row) => row.shop_id;

    /// <summary>The offers of a spending tier that have a place above 0, in the order of their places.</summary>
    T[] Placed<T>(T[]?[] cache, int puTier, Func<SpecShopPromotion, int> place, Func<SpecShopPromotion, T> result)
    {
        if (!IsTier(puTier)) return [];
        return cache[puTier] ??= [.. (specData.shop_promotion ?? [])
            .Where(row => row.pu_tier == puTier && place(row) > 0).OrderBy(place).Select(result)];
    }

    static bool IsTier(int puTier)
    {
        if (puTier is >= 0 and < SpendingTiers) return true;
        Log.Once($"No spending tier {puTier}");
        return false;
    }
}
