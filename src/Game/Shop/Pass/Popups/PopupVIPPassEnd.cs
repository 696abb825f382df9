using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Services;

namespace Velmorra.Shop;

/// <summary>The girl closes a month. What wasn't taken follows.</summary>
public sealed class PopupVIPPassEnd : Popup
{
    public static readonly Template Template = new(nameof(PopupVIPPassEnd), static () =>
    {
        var popup = new PopupVIPPassEnd();
        var frame = new PopupFrame(popup, PopupFrame.Medium, 560)
        {
            Skin = Look.PurpleFrame,
            Ribbon = Look.PurpleRibbon,
            Title = { Term = "Popup_VIPPass_End_Title" },
            Content =
            {
                new Image("Box2", 116, 116) { X = -112, Y = 68 },
                new Image("Pass_Safe", 170, 160) { X = 96, Y = 74 },
                new Label(Look.Body) { Term = "Popup_VIPPass_End_Desc", Y = -76, Width = 500, Height = 110 },
            },
            Children = { popup.girl },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
        popup.girl.SiblingIndex = 0;
        return frame;
    });

    readonly GirlBehind girl = new();

    public override void OnPopupOpen()
    {
        girl.Feel("Idle");
        AppEventManager.OnPopupOpenCheck();
    }
}
