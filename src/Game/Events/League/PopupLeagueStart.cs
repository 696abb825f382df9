using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>Tells the player that the league is open, or what is still missing to enter it.</summary>
public sealed class PopupLeagueStart : Popup
{
    public static readonly Template Template = new(nameof(PopupLeagueStart), static () =>
    {
        var popup = new PopupLeagueStart();
        return new PopupFrame(popup, PopupFrame.Medium, 620)
        {
            Skin = Look.GoldFrame,
            Ribbon = Look.PurpleRibbon,
            HasCross = true,
            CrossClicked = popup.OnClickClose,
            Title = { Term = "Popup_LeagueRank_Title" },
            Content =
            {
                new TurningRays(360) { Y = 78 },
                new Image(Sprites.Large("Emblem_League", 230)) { Y = 78, Scale = new(1.8f) },
                popup.textDesc,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_League_Start_Button" }, Clicked = popup.OnPopupClose } },
        };
    });

    readonly Label textDesc = new(Look.Body) { Y = -112, Width = 500, Height = 120 };

    /// <summary>Sets the text, which is translated already.</summary>
    public void SetNoticeDesc(string desc) => textDesc.Text = desc;

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>
    /// Closes the notice and leads the player on: to the league, or to the levels or rooms that are still missing. If the league is open
    /// but the device is offline, the notice stays, and a message says that there is no connection.
    /// </summary>
    public override void OnPopupClose()
    {
        if (!IsOnTop) return;
        if (NetworkRequest.IsOnline || !PlayerDataManager.IsLeagueEnterable()) base.OnPopupClose();
        else closeEvent?.Invoke();
    }

    /// <summary>Closes the notice without leading the player on.</summary>
    public void OnClickClose()
    {
        if (IsOnTop) PopupManager.Instance.Close();
    }
}
