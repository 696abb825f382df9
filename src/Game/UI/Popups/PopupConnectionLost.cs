using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>
/// Says that the connection to the server is lost. The game can't continue without it, so closing the popup restarts the game.
/// </summary>
public sealed class PopupConnectionLost : Popup
{
    public static readonly Template Template = new(nameof(PopupConnectionLost), Build);

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    protected override void OnPopupClosed() => AppSignals.Restart();

    static SceneObject Build()
    {
        var popup = new PopupConnectionLost();
        return new PopupFrame(popup, PopupFrame.Medium, 520)
        {
            Title = { Term = "Popup_ConnectionLost_Title" },
            Content =
            {
                new Image("Girl_Portrait_Worried", 170, 170) { Y = 60 },
                new Label(Look.Body) { Term = "Popup_ConnectionLost_Desc", Y = -82, Width = 500, Height = 100 },
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_ConnectionLost_Restart" }, Clicked = popup.OnPopupClose } },
        };
    }
}
