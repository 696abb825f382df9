using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// What an object changes in the drawing of everything below it in the tree: the sorting order of a canvas, the alpha of a
/// group, the clipping of a scroll view. An object with such changes returns them from <see cref="SceneObject.OwnScope"/>.
/// </summary>
public sealed class DrawScope(SceneObject owner)
{
    int drawing = -1;
    float totalAlpha;
    ClipRect? totalClip;

    public SceneObject Owner { get; } = owner;
    public DrawScope? Outer { get; internal set; }

    public float Alpha { get; set => Picture.Set(ref field, value); } = 1;

    /// <summary>Returns the part of the screen to which drawing is limited, as the given camera sees it. Null for no limit.</summary>
    public Func<Camera?, ClipRect>? Clip { get; set; }

    /// <summary>The sorting order that a canvas gives to all its controls. Null if the order of the outer canvas applies.</summary>
    public int? SortingOrder { get; set; }

    internal int? EffectiveOrder => SortingOrder ?? Outer?.EffectiveOrder;

    internal void Resolve(int drawingNumber, Camera? camera, out float allAlpha, out ClipRect? allClip)
    {
        if (drawing != drawingNumber)
        {
            drawing = drawingNumber;
            totalAlpha = Alpha;
            totalClip = Clip?.Invoke(camera);
            if (Outer != null)
            {
                Outer.Resolve(drawingNumber, camera, out float outerAlpha, out var outerClip);
                totalAlpha *= outerAlpha;
                totalClip = totalClip is { } own && outerClip is { } outer ? own.Intersect(outer) : totalClip ?? outerClip;
            }
        }
        allAlpha = totalAlpha;
        allClip = totalClip;
    }
}
