using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Says one thing.</summary>
public sealed class FrameworkPopupNotice : Popup
{
    public static readonly Template Template = new(nameof(FrameworkPopupNotice), Build);

    public Label textDesc = null!;

    public void SetNoticeDesc(string desc) => textDesc.Text = desc;

    static SceneObject Build()
    {
        var popup = new FrameworkPopupNotice
        {
            colorBackBlock = Look.Dim.WithAlpha(0.4f), isCloseTweening = true, openSoundID = "popup_open", closeSoundID = "popup_close",
        };
        return new Panel(Look.Cream, 560, 330)
        {
            Components = { popup },
            Children =
            {
                (popup.textDesc = new(Look.Body) { Width = 470, Height = 150, Y = 48 }),
                new Button(Look.Green, 240, 92) { Y = -94, Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose },
            },
        };
    }
}
