namespace Velmorra.Engine.Graphics;

public enum Blend : byte { Normal, Additive }

/// <summary>How a batch meets the stencil: drawn freely, cut to the mask's inside, or drawn into the mask.</summary>
public enum MaskUse : byte { None, Inside, Write, Erase }

/// <summary>
/// What the fragment does beside texture times colour; <see cref="DrawState.Amount"/> drives it. A shine runs over the whole
/// graphic, whose corners have to know their places in it: see <see cref="Drawing.AddUV1"/>.
/// </summary>
public enum Effect : byte { None, Grey, Dissolve, Solid, Shine }

/// <summary>A clip rectangle in virtual-screen units, y up.</summary>
public readonly record struct ClipRect(float X, float Y, float Width, float Height)
{
    public ClipRect Intersect(ClipRect other)
    {
        float x = Math.Max(X, other.X), y = Math.Max(Y, other.Y);
        return new(x, y, Math.Max(0, Math.Min(X + Width, other.X + other.Width) - x),
            Math.Max(0, Math.Min(Y + Height, other.Y + other.Height) - y));
    }
}

/// <summary>All that must be equal for triangles to share one draw call.</summary>
public readonly record struct DrawState(
    TexturePage Page, Blend Blend = Blend.Normal, MaskUse Mask = MaskUse.None,
    Effect Effect = Effect.None, float Amount = 0, ClipRect? Clip = null);
