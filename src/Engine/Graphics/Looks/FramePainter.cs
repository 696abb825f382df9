/*
 * Layers a shadow, an edge, a gradient frame, a thin light line and the sheet, each box inside the
 * one before.
 */
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A panel in a thick glossy frame, as popups have it.</summary>
public sealed record FramePainter(Color Edge, Color Top, Color Bottom, PanelPainter Sheet, float Radius = 46, float Thickness = 13) : ISkinPainter
{
    public void Paint(SKCanvas canvas, SKRect area, bool pressed)
    {
        Brush.Shadow(canvas, area, Radius, drop: 9);
        Brush.Box(canvas, area, Radius, Edge);
        var frame = Brush.Inner(area, 3, 3, 3, 9);
        Brush.Box(canvas, frame, Radius - 3, Top, Bottom);
        Brush.Line(canvas, Brush.Inner(frame, 4, 4, 4, 4), Radius - 7, 2.5f, Color.White.WithAlpha(0.45f));
        // Radii shrink with the insets to keep the corners parallel: by default 46 - 3 - 13 = 30,
        // used instead of the sheet's own.
        Sheet.PaintFlat(canvas, Brush.Inner(frame, Thickness, Thickness, Thickness, Thickness), Radius - Thickness - 3);
    }
}
