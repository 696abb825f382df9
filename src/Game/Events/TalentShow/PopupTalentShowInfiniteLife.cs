using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Events;

/// <summary>
/// Tells of the unlimited lives with which a talent show begins. It has no value of its own in <see cref="E_Popup"/>: to open it, put its
/// template in the place of another popup's.
/// </summary>
public sealed class PopupTalentShowInfiniteLife : Popup
{
    public static readonly Template Template = new(nameof(PopupTalentShowInfiniteLife), static () =>
    {
        var popup = new PopupTalentShowInfiniteLife();
        return new PopupFrame(popup, PopupFrame.Medium, 520)
        {
            Ribbon = Look.PinkRibbon,
            Title = { Term = "Popup_TalentShowStart_Title" },
            Content =
            {
                new Image(Sprites.Large("Icon_LifeUnlimited", 170)) { Size = new(170), Y = 64 },
                new Label(Look.Body) { Term = "Popup_TalentShow_Cups", Y = -96, Width = 470, Height = 110 },
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();
}
