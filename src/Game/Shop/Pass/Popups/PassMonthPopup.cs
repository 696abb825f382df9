using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Services;

namespace Velmorra.Shop;

/// <summary>A popup for the start or the end of the pass's month. The game's heroine looks over its upper edge.</summary>
public abstract class PassMonthPopup(string mood) : Popup
{
    readonly GirlBehind girl = new();

    public override void OnPopupOpen()
    {
        girl.Feel(mood);
        AppEventManager.OnPopupOpenCheck();
    }

    /// <param name="moment">"Start" or "End". The terms of the popup's texts contain this word.</param>
    /// <param name="pictures">The pictures above the text.</param>
    protected static SceneObject Build(PassMonthPopup popup, string moment, float height, params SceneObject[] pictures)
    {
        var frame = new PopupFrame(popup, PopupFrame.Medium, height)
        {
            Skin = Look.PurpleFrame,
            Ribbon = Look.PurpleRibbon,
            Title = { Term = $"Popup_VIPPass_{moment}_Title" },
            Content = { pictures, new Label(Look.Body) { Term = $"Popup_VIPPass_{moment}_Desc", Y = -50, Width = 500, Height = 110 } },
            Children = { popup.girl },
            Buttons = { new Button(Look.Green) { Label = { Term = $"Popup_VIPPass_{moment}_Button" }, Clicked = popup.OnPopupClose } },
        };
        popup.girl.SiblingIndex = 0;
        return frame;
    }
}
