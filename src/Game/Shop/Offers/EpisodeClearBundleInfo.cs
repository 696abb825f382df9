using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>The offer after a finished room. Its popup starts a sale of some hours.</summary>
public sealed class EpisodeClearBundleInfo : BundleInfoBase
{
    const string Sale = "EPISODE_CLEAR_BUNDLE_TIMER";

    readonly bool popupActivated = IsOn("EPISODE_CLEAR_BUNDLE_POPUP_ACTIVATED"), bannerActivated = IsOn("EPISODE_CLEAR_BUNDLE_BANNER_ACTIVATED"),
        shopItemActivated = IsOn("EPISODE_CLEAR_BUNDLE_SHOPITEM_ACTIVATED");
    readonly int durationMinutes = OptionDataManager.GetOptionFromSpec_Int("EPISODE_CLEAR_BUNDLE_DURATION", 180);

    public override InAppID InAppId => InAppID.EpisodeClearBundle;

    static bool IsRunning => LocalUserDataManager.IsTimerRunning(Sale);

    public override bool NeedToShowBundlePopup() => popupActivated;

    public override Popup ShowPopup()
    {
        // The sale starts a second ago, so that it already runs if the player closes the popup at once.
        if (!IsRunning) LocalUserDataManager.SetTimer(Sale, UtcNow.AddSeconds(-1), UtcNow.AddMinutes(durationMinutes));
        return PopupManager.Instance.Open(E_Popup.IAP_EpisodeClearBundle);
    }

    public override bool NeedToShowBanner() => bannerActivated && IsRunning;

    public override bool NeedToShowShop() => shopItemActivated && IsRunning;

    public override double GetTimer() => LocalUserDataManager.GetRemainTimer(Sale);
}
