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

    /// <summary>Shows the welcome offer to a player who has skipped the level at which it opens by itself.</summary>
    public static IEnumerator<Wait>? ShowWarmBundle() => Rule<WelcomeBundleInfo>() is var welcome && welcome.NeedToShowBanner() ? Show(welcome) : null;

    static IEnumerator<Wait>? ShowFirst(params BundleInfoBase[] offers) =>
        Array.Find(offers, static offer => offer.NeedToShowBundlePopup()) is { } due ? Show(due) : null;

    /// <summary>Shows an offer, and waits until it is closed and everything bought has flown to its counter.</summary>
    static IEnumerator<Wait> Show(BundleInfoBase offer)
    {
        offer.ShowPopup();
        yield return Wait.Until(static () => !PopupManager.Instance.IsOpendedPopup() && UIManagerLobby.Instance.HasInput);
        // The popup may have started a sale, which has a button in the lobby.
        Scenes.Active.GetDown<BundleBannerContainer>(inactiveToo: true)?.RefreshBanners();
    }
}
