using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>All popups of the game, from whatever room.</summary>
public static class PopupTemplates
{
    public static PopupList List() => new()
    {
        dicPopupList =
        {
            [E_Popup.PopupAsk] = PopupAsk.Template,
        },
    };
}
