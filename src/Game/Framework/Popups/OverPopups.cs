using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Velmorra.Framework;

/// <summary>
/// Shows its object above the popup that is on top when this component is enabled, until it is disabled. Popups have a layer and a camera
/// of their own, so the object moves to that layer.
/// </summary>
public abstract class OverPopups : Component
{
    int? before;

    protected sealed override void OnEnable()
    {
        if (PopupManager.Instance.GetCurrentPopup() is not { } popup) return;
        before = Object.Layer;
        Object.SetLayer(Layers.Popup);
        SortOver(popup.GetSortingOrder());
    }

    protected sealed override void OnDisable()
    {
        if (before is { } layer) Object.SetLayer(layer);
        before = null;
    }

    /// <param name="popup">The sorting order of the popup below the object.</param>
    protected abstract void SortOver(int popup);
}
