/*
 * Decides where the welcome offer may appear: as a popup, as a lobby banner or in the shop. Each
 * place has its own switch, and all share IsForSale. ShowPopup records the showing in Preferences,
 * which stops NeedToShowBundlePopup from asking for it again.
 */
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using static Velmorra.Net.ABTest;

namespace Velmorra.Shop;

/// <summary>
/// A very cheap offer, which each player can buy once. Its popup opens by itself at one level, or when the player skips that level.
/// </summary>
public sealed class WelcomeBundleInfo : BundleInfoBase
{
    const string Shown = "WELCOME_BUNDLE_SHOWN";

    readonly bool popupActivated = IsOn("WELCOME_BUNDLE_POPUP_ACTIVATED"), bannerActivated = IsOn("WELCOME_BUNDLE_BANNER_ACTIVATED"),
        shopItemActivated = IsOn("WELCOME_BUNDLE_SHOPITEM_ACTIVATED");
    readonly int showLevel = OptionDataManager.GetOptionFromSpec_Int("WELCOME_BUNDLE_SHOW_LEVEL", 16);

    public override InAppID InAppId => InAppID.WarmWelcomeBundle;

    /// <summary>
    /// A missing purchase record counts as not bought, as does a count of 0. Without a product in
    /// the tables nothing is for sale.
    /// </summary>
    bool IsForSale => IsAllowed(ShopTest.IsActivatedWelcomeBundle)
        && Product is { } product && LocalUserDataManager.GetShopPurchaseData(product.id) is not { purchaseCount: > 0 } && !ShopChoice.IsSoldOut(product);

    /// <summary>
    /// Needs the exact level, unlike the banner: with showLevel 16, a player at 17 gets the banner
    /// but no popup from here. HomeOffers.ShowWarmBundle goes by the banner's rule instead and so
    /// can still open it.
    /// </summary>
    public override bool NeedToShowBundlePopup() => popupActivated && PlayerDataManager.Level == showLevel && !Preferences.GetBool(Shown) && IsForSale;

    public override Popup ShowPopup()
    {
        // Marked on every opening, including one from a tap on the strip, so that also uses up the
        // automatic showing.
        Preferences.SetBool(Shown, true);
        Preferences.FlushInBackground();
        return PopupManager.Instance.Open(E_Popup.IAP_WarmWelcomeBundle);
    }

    public override bool NeedToShowBanner() => bannerActivated && PlayerDataManager.Level >= showLevel && IsForSale;

    public override bool NeedToShowShop() => shopItemActivated && IsForSale;
}
