using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A line around a picture. It keeps the picture's edges smooth when the picture is turned.</summary>
public sealed record EdgePainter(Color Color, float Thickness) : ISkinPainter
{
    public void Paint(SKCanvas canvas, SKRect area, bool pressed) => Brush.Line(canvas, area, 0, Thickness, Color);
}
