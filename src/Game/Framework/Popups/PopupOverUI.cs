using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Lifts its object just above the popup that is on top when it is enabled.</summary>
public sealed class PopupOverUI : Component
{
    Canvas canvas = null!;

    protected override void OnWake() => canvas = Object.Add(new Canvas());

    protected override void OnEnable()
    {
        if (PopupManager.Instance.GetCurrentPopup() is { } popup) canvas.SortingOrder = popup.GetSortingOrder() + 1;
    }
}

/// <summary>Puts its particles at the order of the popup that is on top when they are enabled; there they lie above it.</summary>
public sealed class PopupOverParticle : Component
{
    protected override void OnEnable()
    {
        if (PopupManager.Instance.GetCurrentPopup() is { } popup && Object is Visual particle)
            particle.SortingOrder = popup.GetSortingOrder();
    }
}
