using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>A popup with a message and an OK button. The game itself uses <c>PopupNotice</c>, which also has a title.</summary>
public sealed class FrameworkPopupNotice : Popup
{
    public static readonly Template Template = new(nameof(FrameworkPopupNotice), Build);

    public Label textDesc = null!;

    public void SetNoticeDesc(string desc) => textDesc.Text = desc;

    static SceneObject Build()
    {
        var popup = new FrameworkPopupNotice();
        return new PopupFrame(popup, PopupFrame.Small, 340)
        {
            Dim = Look.Dim.WithAlpha(0.4f),
            Content = { (popup.textDesc = new(Look.Body) { Anchors = Anchors.Fill }) },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    }
}
