using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

public sealed partial class PopupAsk
{
    const string YesTerm = "Popup_Yes", NoTerm = "Popup_No";

    public static readonly Template Template = new(nameof(PopupAsk), Build);

    static SceneObject Build()
    {
        var popup = new PopupAsk { colorBackBlock = Look.Dim, isCloseTweening = true, openSoundID = "popup_open", closeSoundID = "popup_close" };
        var panel = new Panel(Look.Cream, 600, 430)
        {
            Components = { popup },
            Children =
            {
                new Panel(Look.PinkRibbon, 440, 84)
                {
                    Y = 206,
                    Children = { (popup.textTitle = new(Look.PinkRibbon.Text) { Width = 390, Height = 60, Y = 4 }) },
                },
                (popup.textDesc = new(Look.Body) { Width = 500, Height = 190, Y = 46 }),
                (popup.buttonNo = new(Look.Orange, 240, 96) { X = -135, Y = -130 }),
                (popup.buttonYes = new(Look.Green, 240, 96) { X = 135, Y = -130 }),
            },
        };
        popup.textYes = popup.buttonYes.Label;
        popup.textNo = popup.buttonNo.Label;
        return panel;
    }
}
