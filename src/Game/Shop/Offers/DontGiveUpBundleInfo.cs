using System.Globalization;
using Velmorra.Data;
using Velmorra.Framework;
using static Velmorra.Net.ABTest;

namespace Velmorra.Shop;

/// <summary>The offer to a player who gives up a level. How soon it comes again depends on how often the player buys something.</summary>
public sealed class DontGiveUpBundleInfo : BundleInfoBase
{
    const string Rest = "dontgiveup_bundle_popup_auto_show_timer", RestAfterPurchase = "dontgiveup_bundle_popup_buy_timer";

    readonly bool popupActivated = IsOn("DONT_GIVE_UP_BUNDLE_POPUP_ACTIVATED");
    readonly int showLevel = OptionDataManager.GetOptionFromSpec_Int("DONT_GIVE_UP_BUNDLE_SHOW_LEVEL", 16);
    readonly int[] autoShowDurationMinutesList = ByTier("DONT_GIVE_UP_BUNDLE_POPUP_DURATION_BY_PUTIER", 15),
        purchaseDurationMinutesList = ByTier("DONT_GIVE_UP_BUNDLE_BUY_DURATION_BY_PUTIER", 180);

    /// <summary>0 for the small pack, 1 for the big one.</summary>
    public int CurrentBundleIndex => PlayerDataManager.puTier >= OptionDataManager.GetOptionFromSpec_Int("DONTGIVEUPVOL2_SALESTARTPUTIER", 4) ? 1 : 0;

    public override InAppID InAppId => InAppID.DontGiveUpBundle1 + CurrentBundleIndex;

    public override bool NeedToShowBundlePopup() => popupActivated && PlayerDataManager.Level >= showLevel && IsAllowed(ShopTest.IsActivatedDontGiveUpBundle)
        && !LocalUserDataManager.IsTimerRunning(RestAfterPurchase) && !LocalUserDataManager.IsTimerRunning(Rest);

    public override Popup ShowPopup() => ShowPopup(static _ => { });

    /// <param name="closed">Called once the popup has closed, with whether the player bought the offer.</param>
    public Popup ShowPopup(Action<bool> closed)
    {
        var popup = PopupManager.Instance.Open(E_Popup.IAP_DontGiveUpNow);
        ((ILastOffer)popup).OnCustomPopupClose += isBought =>
        {
            if (isBought) SetTimer(RestAfterPurchase, purchaseDurationMinutesList);
            closed(isBought);
        };
        SetTimer(Rest, autoShowDurationMinutesList);
        return popup;
    }

    static void SetTimer(string key, int[] minutes) =>
        LocalUserDataManager.SetTimer(key, UtcNow.AddMinutes(minutes[Math.Clamp(PlayerDataManager.puTier, 0, minutes.Length - 1)]));

    static int[] ByTier(string option, int defaultData) =>
    [
        .. OptionDataManager.GetOptionFromSpec_String(option, "").Split('|')
            .Select(minutes => int.TryParse(minutes, CultureInfo.InvariantCulture, out int value) ? value : defaultData),
    ];
}
