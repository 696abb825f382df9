using Modules;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>The girl tells that a new month's track begins.</summary>
public sealed class PopupVIPPassStart : Popup, IUpdate
{
    public static readonly Template Template = new(nameof(PopupVIPPassStart), static () =>
    {
        var popup = new PopupVIPPassStart();
        var frame = new PopupFrame(popup, PopupFrame.Medium, 640)
        {
            Skin = Look.PurpleFrame,
            Ribbon = Look.PurpleRibbon,
            Title = { Term = "Popup_VIPPass_Start_Title" },
            Content =
            {
                new Rect(480, 150) { Y = 116, Children = { PassGuide.Path() } },
                new Label(Look.Body) { Term = "Popup_VIPPass_Start_Desc", Y = -34, Width = 500, Height = 110 },
                new Label(Look.Body with { Size = 24, Align = TextAlign.Right }) { Term = "Popup_VIPPass_TimeLeft", Anchors = Anchors.Bottom, X = -130, Y = 26, Width = 240, Height = 40 },
                popup.textRemainTime,
            },
            Children = { popup.girl },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_VIPPass_Start_Button" }, Clicked = popup.OnPopupClose } },
        };
        popup.girl.SiblingIndex = 0;
        return frame;
    });

    readonly GirlBehind girl = new();
    readonly Label textRemainTime = new(Look.Headline with { Size = 28, Align = TextAlign.Left }) { Anchors = Anchors.Bottom, X = 130, Y = 26, Width = 240, Height = 40 };

    public override void OnPopupOpen()
    {
        girl.Feel("Cheer");
        AppEventManager.OnPopupOpenCheck();
    }

    public void Update() => GameUtils.SetLocalizedTimeFormat(textRemainTime, (long)MNTimer.GetSeasonPassTime());
}
