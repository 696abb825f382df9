using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A line over the edge of something, which stays smooth however it is turned.</summary>
public sealed record EdgePainter(Color Color, float Thickness) : ISkinPainter
{
    public void Paint(SKCanvas canvas, SKRect area, bool pressed) => Brush.Line(canvas, area, 0, Thickness, Color);
}
