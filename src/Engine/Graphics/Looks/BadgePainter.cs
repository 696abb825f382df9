using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A round badge with a rim that is thicker below.</summary>
public sealed record BadgePainter(Color Rim, Color Top, Color Bottom) : ISkinPainter
{
    public void Paint(SKCanvas canvas, SKRect area, bool pressed)
    {
        float radius = area.Width / 2, rim = area.Width * 0.06f;
        Brush.Box(canvas, area, radius, Rim);
        var face = Brush.Inner(area, rim, rim * 0.8f, rim, rim * 1.8f);
        Brush.Box(canvas, face, face.Width / 2, Top, Bottom);
    }
}
