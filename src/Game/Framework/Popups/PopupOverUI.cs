using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Lifts a piece of the interface over the popup that is on top when it is enabled.</summary>
public sealed class PopupOverUI : Component
{
    Canvas canvas = null!;

    protected override void OnWake() => canvas = Object.Add(new Canvas());

    protected override void OnEnable()
    {
        if (PopupManager.Instance.GetCurrentPopup() is { } popup) canvas.SortingOrder = popup.GetSortingOrder() + 1;
    }
}
