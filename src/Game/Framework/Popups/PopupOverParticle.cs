using Velmorra.Engine.Drawing;

namespace Velmorra.Framework;

/// <summary>Lifts particles.</summary>
public sealed class PopupOverParticle : OverPopups
{
    protected override void SortOver(int popup)
    {
        if (Object is Particles particle) particle.SortingOrder = popup;
    }
}
