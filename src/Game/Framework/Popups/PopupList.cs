using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>The template of each kind of popup; the program fills it, since popups belong to all rooms.</summary>
public sealed class PopupList : SingletonAsset<PopupList>
{
    public readonly Dictionary<E_Popup, Template> dicPopupList = [];

    public static Template? GetPopup(E_Popup type) => Instance?.dicPopupList.GetValueOrDefault(type);
}
