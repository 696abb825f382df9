using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>Lends a part of a texture page to be drawn on, straight in its memory and on any thread.</summary>
static class PageCanvas
{
    /// <summary>The canvas measures in units of so many pixels.</summary>
    public static unsafe void Paint(TexturePage page, int x, int y, int width, int height, Vector2 unit, Action<SKCanvas> paint)
    {
        fixed (byte* pixels = &page.Pixels[(y * page.Width + x) * 4])
        {
            var info = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)pixels, page.Width * 4);
            surface.Canvas.Clear();
            surface.Canvas.Scale(unit.X, unit.Y);
            paint(surface.Canvas);
        }
    }
}
