using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>Draws on a part of a texture page, directly in the page's memory. Can be used from any thread.</summary>
static class PageCanvas
{
    /// <summary>Clears an area of the page, and lets a function draw there.</summary>
    /// <param name="unit">How many pixels wide and high a unit of the canvas is.</param>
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
