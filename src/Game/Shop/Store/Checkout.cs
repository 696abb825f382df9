using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>The way from a price button to the goods: the store asks, then the player sees what came.</summary>
public static class Checkout
{
    public const string LobbyPage = "lobby_shop";

    /// <param name="button">What the player tapped.</param>
    /// <param name="place">Where in the game it is sold.</param>
    /// <param name="seller">The popup that has done its work with it. Whoever waits for it waits for the thanks too.</param>
    /// <param name="extras">Come with the product in this place.</param>
    /// <param name="bought">Before anything closes or opens.</param>
    /// <param name="isMore">All of the shop is in view.</param>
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

    /// <summary>For a purchase with thanks of its own.</summary>
    public static void Pay(SceneObject button, SpecShop product, string place, Action paid, IReadOnlyList<(ItemType type, int amount)>? extras = null, bool isMore = false)
    {
        if (!IsOpen(button)) return;
        Loading.Instance.ShowLoading("");
        ShopStart.Store.Buy(product.InAppID, place, () =>
        {
            Loading.Instance.HideLoading();
            paid();
        }, Regret, extras, isMore);
    }

    /// <summary>Without a connection nothing is sold, which is said where the player has tapped.</summary>
    public static bool IsOpen(SceneObject button)
    {
        bool isOpen = IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified && ShopStart.Store.State == StoreState.Loaded;
        if (!isOpen) SimpleAlert.ShowAlert(button, Texts.Get("Message_NoInternet_Default"), 120);
        return isOpen;
    }

    /// <summary>Closes a popup; who waits for that is answered, to be told later.</summary>
    public static Action? Dismiss(Popup seller)
    {
        var waiting = seller.closeEvent;
        seller.closeEvent = null;
        seller.OnPopupClose();
        return waiting;
    }

    static void Regret()
    {
        Loading.Instance.HideLoading();
        PopupManager.Instance.Open(E_Popup.PopupShopPurchaseFail);
    }
}
