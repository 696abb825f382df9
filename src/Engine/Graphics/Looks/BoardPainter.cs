/*
 * Paints a drop shadow, a box in one colour and a 5-unit rim, back to front; being pressed changes
 * nothing.
 */
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A dark panel with a light rim.</summary>
public sealed record BoardPainter(Color Fill, Color Rim, float Radius = 26) : ISkinPainter
{
    public void Paint(SKCanvas canvas, SKRect area, bool pressed)
    {
        Brush.Shadow(canvas, area, Radius);
        Brush.Box(canvas, area, Radius, Fill);
        Brush.Line(canvas, area, Radius, 5, Rim);
    }
}
