namespace Velmorra.Engine.Graphics;

/// <summary>How triangles change what lies below. <c>Atop</c> is like <c>Normal</c>, but leaves empty places of the picture empty.</summary>
public enum Blend : byte { Normal, Additive, Atop }

/// <summary>How triangles use the mask: not at all, visible only inside it, added to it, or removed from it.</summary>
public enum MaskUse : byte { None, Inside, Write, Erase }

/// <summary>
/// What the shader does to a picture besides tinting it. <see cref="DrawState.Amount"/> is the strength of the effect, or its
/// progress: at 0 the picture looks as usual. <c>Solid</c> fills the picture's shape with the tint. <c>Shine</c> also needs
/// <see cref="Drawing.AddUV1"/>.
/// </summary>
public enum Effect : byte { None, Grey, Dissolve, Solid, Shine }

/// <summary>A rectangle on the screen, in units from the lower left corner. Drawing can be limited to it.</summary>
public readonly record struct ClipRect(float X, float Y, float Width, float Height)
{
    public ClipRect Intersect(ClipRect other)
    {
        float x = Math.Max(X, other.X), y = Math.Max(Y, other.Y);
        return new(x, y, Math.Max(0, Math.Min(X + Width, other.X + other.Width) - x),
            Math.Max(0, Math.Min(Y + Height, other.Y + other.Height) - y));
    }
}

/// <summary>Everything that triangles must have in common to be in the same batch of a <see cref="DrawList"/>.</summary>
public readonly record struct DrawState(
    TexturePage Page, Blend Blend = Blend.Normal, MaskUse Mask = MaskUse.None,
    Effect Effect = Effect.None, float Amount = 0, ClipRect? Clip = null);
