using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>
/// Chooses the offer below a popup: help with a hard level ahead, else what the player has bought before, else what the tables propose for
/// this popup.
/// </summary>
public static class StripChoice
{
    /// <summary>Products with a priority up to this one are only proposed to players who have bought them before.</summary>
    const int OnlyAgain = 9;

    const int Remembered = 3;

    public static SpecShop? For(Popup host)
    {
        var candidates = Candidates(host);
        bool isLevelAhead = host.type == E_Popup.PopupGameStart;
        return (isLevelAhead ? HardLevelHelp() : null)
            ?? FirstOf(candidates, LocalUserDataManager.GetDuplicatedShopId(Remembered))
            ?? FirstOf(candidates, LocalUserDataManager.GetLastPurchaseShopId())
            ?? FirstOf(candidates, [.. candidates.Where(static row => row.priority > OnlyAgain).Select(static row => row.shopId)]);
    }

    static (int shopId, int priority)[] Candidates(Popup host)
    {
        var (data, tier) = (SpecDataManager.Instance, PlayerDataManager.puTier);
        return host.type switch
        {
            E_Popup.PopupIngameContinue => data.GetContinuePopupCandidateBundleList(tier),
            E_Popup.PopupMoreLives => data.GetMoreLivesPopupCandidateBundleList(tier),
            _ when SceneControlManager.IsIn(E_SCENE.Game) => data.GetFailPopupCandidateBundleList(tier),
            _ => data.GetReadyPopupCandidateBundleList(tier),
        };
    }

    static SpecShop? HardLevelHelp()
    {
        var rule = BundleInfoManager.Instance.GetBundleInfo<HardLevelBundleInfo>();
        return rule.NeedToShowBanner() ? SpecDataManager.Instance.GetShopData(rule.InAppId) : null;
    }

    static SpecShop? FirstOf((int shopId, int priority)[] candidates, params int[] wanted) => wanted
        .Where(shopId => Array.Exists(candidates, row => row.shopId == shopId))
        .Select(SpecDataManager.Instance.GetShopData).FirstOrDefault(IsOffered);

    static bool IsOffered(SpecShop? product) => product?.InAppID switch
    {
        null or InAppID.None or InAppID.DontGiveUpBundle1 or InAppID.DontGiveUpBundle2 or InAppID.HardLevelBundle or InAppID.HardLevelBundle_VIP => false,
        InAppID.VIPPass => ShopChoice.IsPassOffered && PlayerDataManager.IsSeasonPassIntroduced,
        InAppID.WarmWelcomeBundle or InAppID.WeekendBundle or InAppID.EpisodeClearBundle =>
            BundleInfoManager.Instance.GetBundleInfo(product.InAppID)!.NeedToShowBanner(),
        _ => true,
    };

    // Nothing in the game calls this yet.

    /// <summary>The monthly pass if it is for sale now, otherwise null.</summary>
    public static SpecShop? CheckVipPass() => SpecDataManager.Instance.GetShopData(InAppID.VIPPass) is { } pass && IsOffered(pass) ? pass : null;
}
