/*
 * Paints a panel with its shadow, or flat with the caller's radius when it lies inside a frame.
 */
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A panel with a soft border and a bright line inside it.</summary>
public sealed record PanelPainter(Color Edge, Color Top, Color Bottom, Color Line, float Radius = 34) : ISkinPainter
{
    public void Paint(SKCanvas canvas, SKRect area, bool pressed)
    {
        Brush.Shadow(canvas, area, Radius);
        PaintFlat(canvas, area, Radius);
    }

    public void PaintFlat(SKCanvas canvas, SKRect area, float radius)
    {
        Brush.Box(canvas, area, radius, Edge);
        Brush.Box(canvas, Brush.Inner(area, 5, 4, 5, 7), radius - 4, Top, Bottom);
        // Centred 8 units from the sides and 3 wide, the line leaves 1.5 units of gradient visible
        // outside it.
        Brush.Line(canvas, Brush.Inner(area, 8, 7, 8, 10), radius - 6, 3, Line);
    }
}
