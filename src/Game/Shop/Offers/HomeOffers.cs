using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Shop;

/// <summary>The offers that come up by themselves in the lobby.</summary>
static class HomeOffers
{
    static T Rule<T>() where T : BundleInfoBase => BundleInfoManager.Instance.GetBundleInfo<T>();

    public static IEnumerator<Wait>? OpenBundlePopup() => ShowFirst(Rule<WelcomeBundleInfo>(), Rule<WeekendBundleInfo>());

    public static IEnumerator<Wait>? OpenEpisodeOffer() => ShowFirst(Rule<EpisodeClearBundleInfo>());

    /// <summary>Whoever has skipped its level sees it too.</summary>
    public static IEnumerator<Wait>? ShowWarmBundle() => Rule<WelcomeBundleInfo>() is var welcome && welcome.NeedToShowBanner() ? Show(welcome) : null;

    static IEnumerator<Wait>? ShowFirst(params BundleInfoBase[] offers) => Array.Find(offers, static offer => offer.NeedToShowBundlePopup()) is { } due ? Show(due) : null;

    /// <summary>Until it is gone, and whatever was bought is thanked for and has flown to its place.</summary>
    static IEnumerator<Wait> Show(BundleInfoBase offer)
    {
        offer.ShowPopup();
        yield return Wait.Until(static () => !PopupManager.Instance.IsOpendedPopup() && UIManagerLobby.Instance.HasInput);
        // It may have begun a sale.
        Scenes.Active.GetDown<BundleBannerContainer>(inactiveToo: true)?.RefreshBanners();
    }
}
