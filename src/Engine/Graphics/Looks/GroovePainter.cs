using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A flat area that looks sunk into a panel, as for text fields and the tracks of sliders, toggles and bars.</summary>
public sealed record GroovePainter(Color Edge, Color Top, Color Bottom, float Radius) : ISkinPainter
{
    public void Paint(SKCanvas canvas, SKRect area, bool pressed)
    {
        Brush.Box(canvas, area, Radius, Edge);
        Brush.Box(canvas, Brush.Inner(area, 3, 4, 3, 2), Radius - 3, Top, Bottom);
    }
}
