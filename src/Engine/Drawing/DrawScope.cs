using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// What an object changes in the drawing of everything below it in the tree: the sorting order of a canvas, the alpha of a
/// group, the clipping of a scroll view, and how far all of it can be seen outside the screen.
/// </summary>
public sealed class DrawScope(SceneObject owner)
{
    /// <summary>
    /// An owner whose position lies this far outside the screen waits there unseen. It is far enough for a person to be seen whole from the
    /// first step. Within the distance <c>Appearing</c> from there, the owner becomes clear. Both are in units.
    /// </summary>
    const float Waiting = 240, Appearing = 60;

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

    /// <summary>See <see cref="SceneObject.SeenBeyond"/>.</summary>
    public float Reach { get; set => Picture.Set(ref field, value); }

    /// <summary>How everything below the owner is seen outside the screen. Valid after <see cref="Resolve"/>.</summary>
    internal Outlook Outlook { get; private set; }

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
            if (Screen.Margin != default) Outlook = Reach > 0 ? OwnOutlook(camera) : Outer?.Outlook ?? default;
        }
        allAlpha = totalAlpha;
        allClip = totalClip;
    }

    Outlook OwnOutlook(Camera? camera) => new(Reach, Math.Clamp((Depth(camera) + Waiting) / Appearing, 0, 1));

    /// <summary>How far the owner's position lies inside the edges beyond which the window shows more than the screen.</summary>
    float Depth(Camera? camera)
    {
        var place = Vector2.Transform(Owner.World.Translation, camera?.View ?? Picture.CentredView);
        return Screen.IsTaller ? Math.Min(place.Y, Screen.Height - place.Y) : Math.Min(place.X, Screen.Width - place.X);
    }
}
