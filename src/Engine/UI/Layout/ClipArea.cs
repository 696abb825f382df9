using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Clips everything below its object in the tree to the object's rectangle.</summary>
public sealed class ClipArea : Component
{
    /// <summary>How far things may reach beyond the edges and still be seen, as their shadows do.</summary>
    public Margins Beyond { get; init; }

    protected override void OnEnable()
    {
        if (Object is Rect rect) rect.Scope.Clip = camera => Area(rect, camera);
    }

    protected override void OnDisable()
    {
        if (Object is Rect rect) rect.Scope.Clip = null;
    }

    ClipRect Area(Rect rect, Camera? camera)
    {
        var toScreen = rect.World * (camera?.View ?? CanvasView.Of(rect));
        var a = Vector2.Transform(rect.Corner - new Vector2(Beyond.Left, Beyond.Bottom), toScreen);
        var b = Vector2.Transform(rect.Corner + rect.Size + new Vector2(Beyond.Right, Beyond.Top), toScreen);
        var low = Vector2.Min(a, b);
        var size = Vector2.Max(a, b) - low;
        return new(low.X, low.Y, size.X, size.Y);
    }
}
