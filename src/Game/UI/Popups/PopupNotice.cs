using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>Tells the player something in a short text with a title.</summary>
public sealed class PopupNotice : Popup
{
    public static readonly Template Template = new(nameof(PopupNotice), Build);

    Label textTitle = null!, textDesc = null!;

    /// <summary>Sets the title and the text, both translated already.</summary>
    public void SetNoticeDesc(string title, string desc)
    {
        textTitle.Text = title;
        textDesc.Text = desc;
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>Closes the popup with the cross. Unlike the button, the cross doesn't call the close callback.</summary>
    public void OnClose()
    {
        if (IsOnTop) PopupManager.Instance.Close();
    }

    static SceneObject Build()
    {
        var popup = new PopupNotice();
        var frame = new PopupFrame(popup, PopupFrame.Medium, 520)
        {
            HasCross = true,
            CrossClicked = popup.OnClose,
            Content =
            {
                new Image("Girl_Portrait_Happy", 170, 170) { Y = 60 },
                (popup.textDesc = new(Look.Body) { Y = -82, Width = 500, Height = 100 }),
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
        popup.textTitle = frame.Title;
        return frame;
    }
}
