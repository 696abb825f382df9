using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Velmorra.Framework;

/// <summary>Gives its particles the order of the popup that is on top when they are enabled: there they lie above it.</summary>
public sealed class PopupOverParticle : Component
{
    Particles? particle;

    protected override void OnWake() => particle = Object as Particles;

    protected override void OnEnable()
    {
        if (particle != null && PopupManager.Instance.GetCurrentPopup() is { } popup) particle.SortingOrder = popup.GetSortingOrder();
    }
}
