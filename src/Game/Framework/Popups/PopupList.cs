using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>The template of each kind of popup.</summary>
public sealed class PopupList : SingletonAsset<PopupList>
{
    public readonly Dictionary<E_Popup, Template> dicPopupList = new()
    {
        [E_Popup.PopupAsk] = PopupAsk.Template,
    };

    public static Template? GetPopup(E_Popup type) => Instance?.dicPopupList.GetValueOrDefault(type);
}
