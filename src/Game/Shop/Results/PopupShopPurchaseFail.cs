/*
 * Checkout opens this popup when the store reports a failed purchase, and the popup that sells the
 * product stays open below it.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>Says that nothing was bought, because the store refused or the player cancelled.</summary>
public sealed class PopupShopPurchaseFail : Popup
{
    public static readonly Template Template = new(nameof(PopupShopPurchaseFail), Build);

    static SceneObject Build()
    {
        // The popup is made before its frame, because the OK button needs this instance for its
        // handler.
        var popup = new PopupShopPurchaseFail();
        return new PopupFrame(popup, PopupFrame.Medium, 400)
        {
            Title = { Term = "Shop_Failed_Title" },
            Content = { new Label(Look.Body) { Term = "Shop_Failed_Desc", Anchors = Anchors.Fill } },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    }
}
