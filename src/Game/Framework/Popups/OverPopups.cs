using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Velmorra.Framework;

/// <summary>
/// Lifts its object over the popup that is on top when it is enabled: onto the layer of popups, which have a camera of their own, and back
/// when it is disabled.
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

    /// <param name="popup">The popup's order.</param>
    protected abstract void SortOver(int popup);
}
