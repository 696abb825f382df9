/*
 * Offers a way on when stars are lacking: the green button closes the popup and hands over to the
 * lobby's game start. Nothing is paid or counted here, so the caller decides when stars are short.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;

namespace Velmorra.Story;

/// <summary>Says that a job costs more stars than the player has, and leads to the next level, which brings some.</summary>
public sealed class PopupNotEnoughStars : Popup
{
    public static readonly Template Template = new("PopupNotEnoughStars", static () =>
    {
        // Created before the frame, because the button's handler is bound to this very instance.
        var popup = new PopupNotEnoughStars();
        return new PopupFrame(popup, PopupFrame.Small, 500)
        {
            HasCross = true,
            Title = { Term = "Popup_NotEnoughStars_Title" },
            Content =
            {
                new Image(Sprites.Large("Icon_Star", 150)) { Size = new(150), Y = 66 },
                new Label(Look.Body) { Term = "Popup_NotEnoughStars_Desc", Y = -62, Width = 420, Height = 90 },
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_NotEnoughStars_Button" }, Clicked = popup.OnClickContinue } },
        };
    });

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>
    /// Only the green button is given this handler. Closing comes first, so the popup is already
    /// told to go when the lobby starts the game.
    /// </summary>
    void OnClickContinue()
    {
        OnPopupClose();
        UIManagerLobby.Instance.OnClickGameStart();
    }
}
