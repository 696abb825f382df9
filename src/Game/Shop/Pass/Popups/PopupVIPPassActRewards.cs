/*
 * Shows the player's life count in a welcome popup, then hands over to the track when the popup
 * closes. Opening fills both labels from the player's data. Closing sends a life from the number
 * to the lobby's counter, and the end of that flight opens the track popup as just bought. Lobby
 * input is off during the flight, so the callback has to run to switch it on again.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Welcomes a new owner of the pass. The lives from the purchase fly to their counter, then the locks on the track open.</summary>
public sealed class PopupVIPPassActRewards : Popup
{
    public static readonly Template Template = new(nameof(PopupVIPPassActRewards), static () =>
    {
        var popup = new PopupVIPPassActRewards();
        return new PopupFrame(popup, PopupFrame.Medium, 680)
        {
            Skin = Look.PurpleFrame,
            Ribbon = Look.PurpleRibbon,
            Title = { Term = "Popup_VIPPass_Welcome_Title" },
            Content =
            {
                new TurningRays(520) { Y = 70 },
                new Image(Sprites.Large("Icon_Life", 230)) { Size = new(230), Name = "Lives", Y = 70 },
                popup.txtLives,
                popup.txtDesc,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });

    readonly Label txtLives = new(Look.BigCount with { Size = 92 }) { Y = 76 };
    readonly Label txtDesc = new(Look.Body) { Anchors = Anchors.BottomEdge, Margins = new(0, 0, 0, -96) };

    public override void OnPopupOpen()
    {
        txtLives.Text = PlayerDataManager.Life.ToString(CultureInfo.InvariantCulture);
        txtDesc.Term = SeasonPassTrack.Waiting().Count > 0 ? "Popup_VIPPass_Welcome_Desc" : "Popup_VIPPass_Welcome_Lives";
        AppEventManager.OnPopupOpenCheck();
    }

    protected override void OnPopupClosed()
    {
        var start = ItemGetTween.FromScreen(txtLives.ToScreen(default));
        if (PopupNeeds.Lobby.GetRewardItemPos(ItemType.Life) is not { } counter)
        {
            // With no counter position there is no target to fly to, so the track opens at once
            // instead of through the flight's callback.
            UnlockSeapassLock();
            return;
        }
        PopupNeeds.Lobby.SetInput(false);
        ItemGetTween.Instance.ShowGetItemffect(new()
        {
            Kind = ShowGetItemType.Straight, Reward = ItemType.Life, From = start, Target = counter,
            StartScale = 1.6f, EndScale = 0.6f, Seconds = 0.4f, StepBack = 0.7f, Flutters = true, Pops = true, Done = UnlockSeapassLock,
        });
    }

    /// <summary>
    /// Both ways out of the closing popup end here. Passing isSeasonPassBuy as true makes the track
    /// draw the owner's gifts as locked although the pass is already owned, so that the opening of
    /// the locks can be shown.
    /// </summary>
    static void UnlockSeapassLock()
    {
        PopupNeeds.Lobby.SetInput(true);
        ((PopupSeasonPass)PopupManager.Instance.Open(E_Popup.PopupVIPPass))
            .Init(isInit: true, PlayerDataManager.SeasonPassKey, isSld: true, isTutorial: false, isSeasonPassBuy: true);
    }
}
