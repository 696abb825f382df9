using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Rays of light that turn slowly behind something to be proud of.</summary>
public sealed class TurningRays : Image
{
    static readonly Clip[] turning = [new("Turn", 40, loop: true) { ClipParts.Rotate("", (0, 0), (40, -360)) }];

    public TurningRays(float size) : base("Fx_Rays", size, size)
    {
        Name = "Rays";
        Color = Color.Hex(0xffdf7a, 0.6f);
        Components.Add(new Animator(turning) { IsUnscaled = true });
    }
}
