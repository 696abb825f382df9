using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>
/// Sells a product to a player who has tapped its price: the store asks for the money, then a popup shows what was bought.
/// </summary>
public static class Checkout
{
    public const string LobbyPage = "lobby_shop";

    /// <param name="button">What the player tapped.</param>
    /// <param name="place">Where in the game the product is sold, as reports name it.</param>
    /// <param name="seller">
    /// The popup that sells the product. It closes after the purchase. Its close callback is only called when the player closes the popup
    /// that shows the goods.
    /// </param>
    /// <param name="extras">What the player gets besides the product's own goods.</param>
    /// <param name="bought">Called once the product is bought, before any popup closes or opens.</param>
    /// <param name="isMore">Whether the player sees the whole shop, not only its first offers.</param>
    public static void Buy(SceneObject button, SpecShop product, string place, Popup? seller = null,
        IReadOnlyList<(ItemType type, int amount)>? extras = null, Action? bought = null, bool isMore = false)
    {
        Pay(button, product, place, Thank, extras, isMore);

        void Thank()
        {
            bought?.Invoke();
            var thanks = (PopupShopPurchaseOK)PopupManager.Instance.Open(E_Popup.PopupShopPurchaseOK, seller == null ? null : Dismiss(seller));
            thanks.Init(Purchase.Goods(product, extras), isLobbyTab: place == LobbyPage);
        }
    }

    /// <summary>Sells a product, and leaves it to the caller to show what was bought.</summary>
    public static void Pay(SceneObject button, SpecShop product, string place, Action paid,
        IReadOnlyList<(ItemType type, int amount)>? extras = null, bool isMore = false)
    {
        if (!IsOpen(button)) return;
        Loading.Instance.ShowLoading("");
        ShopStart.Store.Buy(product.InAppID, place, () =>
        {
            Loading.Instance.HideLoading();
            paid();
        }, ShowFailure, extras, isMore);
    }

    /// <summary>
    /// Whether the store can sell now. Without a connection or its list of products it can't, and a message beside the button says that
    /// there is no connection.
    /// </summary>
    public static bool IsOpen(SceneObject button)
    {
        bool isOpen = IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified && ShopStart.Store.State == StoreState.Loaded;
        if (!isOpen) SimpleAlert.ShowAlert(button, Texts.Get("Message_NoInternet_Default"), 120);
        return isOpen;
    }

    /// <summary>Closes a popup without calling its close callback, and returns the callback for the caller to call later.</summary>
    public static Action? Dismiss(Popup seller)
    {
        var waiting = seller.closeEvent;
        seller.closeEvent = null;
        seller.OnPopupClose();
        return waiting;
    }

    static void ShowFailure()
    {
        Loading.Instance.HideLoading();
        PopupManager.Instance.Open(E_Popup.PopupShopPurchaseFail);
    }
}
