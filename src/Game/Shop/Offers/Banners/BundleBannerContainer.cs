using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>
/// The place beside the lobby's room for the button of an offer. If several offers run, it shows the one that usually ends first.
/// </summary>
public sealed class BundleBannerContainer : Rect
{
    readonly BundleBannerBase[] banners = [new EpisodeClearBundleBanner(), new WeekendBundleBanner(), new WelcomeBundleBanner()];

    public BundleBannerContainer()
    {
        Size = banners[0].Size;
        foreach (var banner in banners) Children.Add(banner);
    }

    public void RefreshBanners()
    {
        var shown = Array.Find(banners, static banner => banner.NeedToShow());
        foreach (var banner in banners) banner.Active = banner == shown;
        Active = shown != null;
    }

    protected override void OnRunningChanged()
    {
        ShopStart.Store.Purchased -= OnPurchased;
        if (!IsRunning) return;
        ShopStart.Store.Purchased += OnPurchased;
        RefreshBanners();
    }

    void OnPurchased((InAppID Product, string Place) sale) => RefreshBanners();
}
