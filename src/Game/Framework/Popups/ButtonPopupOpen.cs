/*
 * Subscribes on waking if its object is a button. popupType is read at each click, so later
 * changes count.
 */
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Makes its button open a popup.</summary>
public sealed class ButtonPopupOpen : Component
{
    public E_Popup popupType;

    protected override void OnWake()
    {
        if (Object is Button button) button.Clicked += () => PopupManager.Instance.Open(popupType);
    }
}
