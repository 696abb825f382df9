using Velmorra.Engine.Drawing;

namespace Velmorra.Framework;

/// <summary>Shows particles above the popup on top.</summary>
public sealed class PopupOverParticle : OverPopups
{
    protected override void SortOver(int popup)
    {
        if (Object is Particles particle) particle.SortingOrder = popup;
    }
}
