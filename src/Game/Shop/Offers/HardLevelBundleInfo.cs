using System.Globalization;
using Velmorra.Data;
using Velmorra.Framework;
using static Velmorra.Net.ABTest;

namespace Velmorra.Shop;

/// <summary>The offer of help before a hard level. It rests for a while after it was bought.</summary>
public sealed class HardLevelBundleInfo : BundleInfoBase
{
    const string Rest = "hard_level_bundle_popup_auto_show_timer";

    readonly bool popupActivated = IsOn("HARD_LEVEL_BUNDLE_POPUP_ACTIVATED", 0), bannerActivated = IsOn("HARD_LEVEL_BUNDLE_BANNER_ACTIVATED");
    readonly int autoShowDurationMinutes = OptionDataManager.GetOptionFromSpec_Int("HARD_LEVEL_BUNDLE_POPUP_DURATION", 15),
        purchaseDurationMinutes = OptionDataManager.GetOptionFromSpec_Int("HARD_LEVEL_BUNDLE_BUY_DURATION", 1440);

    public override InAppID InAppId => PlayerDataManager.puTier < OptionDataManager.GetOptionFromSpec_Int("HARDLEVEL2_SALESTARTPUTIER", 5)
        ? InAppID.HardLevelBundle
        : InAppID.HardLevelBundle_VIP;

    bool IsForSale => IsAllowed(ShopTest.IsActivatedHardLevelBundle)
        && CheckPurchaseTime(InAppID.HardLevelBundle) && CheckPurchaseTime(InAppID.HardLevelBundle_VIP);

    /// <summary>
    /// Whether the last purchase of a product was long enough ago. Also true if the time of the purchase can't be read, or if it lies in
    /// the future because the clock was wrong.
    /// </summary>
    bool CheckPurchaseTime(InAppID kind) => SpecDataManager.Instance.GetShopData(kind) is { } product
        && (!DateTime.TryParse(LocalUserDataManager.GetShopPurchaseData(product.id)?.purchaseDatetime, CultureInfo.InvariantCulture, out var bought)
            || SpecNeeds.Calendar.PacificNow is var now && (now > bought.AddMinutes(purchaseDurationMinutes) || now < bought));

    public override bool NeedToShowBundlePopup() => popupActivated && !LocalUserDataManager.IsTimerRunning(Rest) && IsForSale;

    public override Popup ShowPopup()
    {
        LocalUserDataManager.SetTimer(Rest, UtcNow.AddMinutes(autoShowDurationMinutes));
        return PopupManager.Instance.Open(E_Popup.IAP_BraceYourself);
    }

    public override bool NeedToShowBanner() => bannerActivated && SpecDataManager.Instance.GetMapData()?.difficulty is 1 or 2 && IsForSale;
}
