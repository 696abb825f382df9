using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Thanks a player who has bought the pass in the middle of a level.</summary>
public sealed class PopupShopPurchaseOK_VIPPass : Popup
{
    public static readonly Template Template = new(nameof(PopupShopPurchaseOK_VIPPass), static () =>
    {
        var popup = new PopupShopPurchaseOK_VIPPass();
        return new PopupFrame(popup, PopupFrame.Medium, 600)
        {
            Skin = Look.PurpleFrame,
            Ribbon = Look.PurpleRibbon,
            Title = { Term = "Popup_VIPPass_Welcome_Title" },
            Content =
            {
                new TurningRays(480) { Y = 54 },
                new Image("Pass_Emblem", 220, 220) { Y = 54, KeepsAspect = true },
                popup.txtDesc,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });

    readonly Label txtDesc = new(Look.Body) { Anchors = Anchors.BottomEdge, Margins = new(0, 0, 0, -84) };

    public override void OnPopupOpen()
    {
        bool paysForMoves = PopupManager.Instance.TryGetPreviousPopup(out var below) && below is PopupGameContinue;
        txtDesc.Term = (paysForMoves, SeasonPassTrack.Waiting().Count > 0) switch
        {
            (true, true) => "Popup_VIPPass_InLevel_Desc",
            (true, false) => "Popup_VIPPass_InLevel_Moves",
            (false, true) => "Popup_VIPPass_InLevel_Lives",
            _ => "Popup_VIPPass_Welcome_Lives",
        };
        AppEventManager.OnPopupOpenCheck();
    }

    /// <summary>
    /// If the pass was bought in the popup that offers more moves in a lost level, the purchase also pays for those moves.
    /// </summary>
    protected override void OnPopupClosed()
    {
        if (PopupManager.Instance.GetCurrentPopup() is not PopupGameContinue offer) return;
        offer.isSeapassBuy = true;
        offer.SetBuySeasonPass();
    }
}
