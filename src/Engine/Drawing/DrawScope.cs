using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// What an object changes for all that hangs below it: the order of a canvas, the alpha of a group, the clip of a
/// scroll view. <see cref="SceneObject.OwnScope"/> hands it to the drawing.
/// </summary>
public sealed class DrawScope(SceneObject owner)
{
    int drawing = -1;
    float totalAlpha;
    ClipRect? totalClip;

    public SceneObject Owner { get; } = owner;
    public DrawScope? Outer { get; internal set; }

    public float Alpha { get; set => Picture.Set(ref field, value); } = 1;

    /// <summary>The clip in screen units for a camera; none for no clip.</summary>
    public Func<Camera?, ClipRect>? Clip { get; set; }

    /// <summary>Set for a canvas: the order of all controls below.</summary>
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
