using Velmorra.Data;
using Velmorra.Framework;
using static Velmorra.Net.ABTest;

namespace Velmorra.Shop;

/// <summary>The offer for certain weekdays, by the device's calendar. Its popup opens by itself once a day.</summary>
public sealed class WeekendBundleInfo : BundleInfoBase
{
    const string Rest = "weekend_bundle_popup_auto_show_timer";

    readonly bool popupActivated = IsOn("WEEKEND_BUNDLE_POPUP_ACTIVATED"), bannerActivated = IsOn("WEEKEND_BUNDLE_BANNER_ACTIVATED"),
        shopItemActivated = IsOn("WEEKEND_BUNDLE_SHOPITEM_ACTIVATED");
    readonly int showLevel = OptionDataManager.GetOptionFromSpec_Int("WEEKEND_BUNDLE_SHOW_LEVEL", 16),
        autoShowDurationMinutes = OptionDataManager.GetOptionFromSpec_Int("WEEKEND_BUNDLE_POPUP_DURATION", 1440);
    readonly List<SpecShopPeriod> specPeriods;

    public WeekendBundleInfo() => specPeriods = Product is { } product ? SpecDataManager.Instance.GetShopPeriod(product.id) : [];

    public override InAppID InAppId => InAppID.WeekendBundle;

    static DateTime Now => PlayerNeeds.Clock.GetLocalNow().DateTime;

    bool IsInPeriod
    {
        get
        {
            int today = SpecDataManager.WeekDay(Now);
            return IsAllowed(ShopTest.IsActivatedWeekendBundle) && specPeriods.Exists(period => period.start_weekday <= today && today <= period.end_weekday);
        }
    }

    /// <summary>
    /// Whether the popup may open by itself now. Not on the first visit to the lobby: a player who has just started the game wants to play.
    /// </summary>
    public override bool NeedToShowBundlePopup() => popupActivated && PlayerDataManager.Level >= showLevel && PlayerDataManager.lobbyEnterCount > 1
        && !LocalUserDataManager.IsTimerRunning(Rest) && IsInPeriod;

    public override Popup ShowPopup()
    {
        var end = Now.AddMinutes(autoShowDurationMinutes);
        if (end.Date > Now.Date) end = end.Date;
        LocalUserDataManager.SetTimer(Rest, PlayerNeeds.OnDevice(end).UtcDateTime);
        return PopupManager.Instance.Open(E_Popup.IAP_WonderfulWeekendBundle);
    }

    public override bool NeedToShowBanner() => bannerActivated && PlayerDataManager.Level >= showLevel && IsInPeriod;

    public override bool NeedToShowShop() => shopItemActivated && IsInPeriod;
}
