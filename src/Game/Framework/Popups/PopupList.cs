using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>The template of each kind of popup. The program fills it at its start, since popups come from every part of the game.</summary>
public sealed class PopupList : SingletonAsset<PopupList>
{
    public readonly Dictionary<E_Popup, Template> dicPopupList = [];

    public static Template? GetPopup(E_Popup type) => Instance?.dicPopupList.GetValueOrDefault(type);
}
