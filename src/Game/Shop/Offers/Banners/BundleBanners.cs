/*
 * Defines the lobby buttons of three offers, which differ in product, popup, skin and caption, and
 * leave the decision whether to show to each offer's rules in BundleInfoManager.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

sealed class WelcomeBundleBanner : BundleBannerBase
{
    /// <summary>
    /// The caption is a fixed text, while the other two banners pass a SaleTimer for their product.
    /// </summary>
    public WelcomeBundleBanner()
        : base(InAppID.WarmWelcomeBundle, E_Popup.IAP_WarmWelcomeBundle, Look.Red, new(isSmall: true) { Text = { Term = "Offer_Banner" } }) { }

    public override bool NeedToShow() => BundleInfoManager.Instance.GetBundleInfo<WelcomeBundleInfo>().NeedToShowBanner();
}

sealed class WeekendBundleBanner : BundleBannerBase
{
    public WeekendBundleBanner()
        : base(InAppID.WeekendBundle, E_Popup.IAP_WonderfulWeekendBundle, Look.Green, new SaleTimer(isSmall: true) { Product = InAppID.WeekendBundle }) { }

    public override bool NeedToShow() => BundleInfoManager.Instance.GetBundleInfo<WeekendBundleInfo>().NeedToShowBanner();
}

sealed class EpisodeClearBundleBanner : BundleBannerBase
{
    public EpisodeClearBundleBanner()
        : base(InAppID.EpisodeClearBundle, E_Popup.IAP_EpisodeClearBundle, Look.Purple,
            new SaleTimer(isSmall: true) { Product = InAppID.EpisodeClearBundle })
    { }

    /// <summary>
    /// Needs the banner option on and the sale running. EpisodeClearBundleInfo.ShowPopup starts
    /// that sale, so the popup comes before the button.
    /// </summary>
    public override bool NeedToShow() => BundleInfoManager.Instance.GetBundleInfo<EpisodeClearBundleInfo>().NeedToShowBanner();
}
