using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Tells the player in one sentence how a login or logout went.</summary>
public sealed class AccountNotice : Popup
{
    public static readonly Template LoggedIn = Make("LoggedIn", "Girl_Portrait_Cheer");
    public static readonly Template Failed = Make("Failed", "Girl_Portrait_Worried");
    public static readonly Template LoggedOut = Make("LoggedOut", "Girl_Portrait_Happy");

    Label text = null!;

    /// <summary>
    /// Says after a login whether the player's progress was replaced by that of the account. Otherwise the player would wonder where it is.
    /// </summary>
    public override void OnPopupOpen()
    {
        if (type is E_Popup.PopupFacebookLogIn or E_Popup.PopupAppleLogIn)
            text.Term = PlayerDataManager.hasChangedGame ? "Popup_Account_OtherGame" : "Popup_Account_LoggedIn";
    }

    static Template Make(string outcome, string portrait) => new($"Account{outcome}", () =>
    {
        var popup = new AccountNotice();
        return new PopupFrame(popup, PopupFrame.Medium, 480)
        {
            Content =
            {
                new Image(portrait, 170, 170) { Y = 70 },
                (popup.text = new(Look.Body) { Term = $"Popup_Account_{outcome}", Y = -64, Width = 500, Height = 90 }),
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });
}
