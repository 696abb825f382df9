using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>
    /// Cuts a piece out of a picture. Its area and outline are given in the units of the picture, from the upper left corner.
    /// </summary>
    /// <param name="area">The area of the piece, including its rim.</param>
    /// <param name="cut">Returns the outline. Called on a worker thread.</param>
    /// <param name="rim">The width of the white line around the piece.</param>
    public static Sprite Cut(string name, string art, SKRect area, Func<SKPath> cut, float rim) =>
        Paint(name, new Vector2(area.Width, area.Height), canvas =>
        {
            using var outline = cut();
            canvas.Translate(-area.Left, -area.Top);
            canvas.Save();
            canvas.ClipPath(outline, antialias: true);
            if (ArtFolder.Find(art) is { } path) SpriteFile.Open(path).Paint(canvas);
            canvas.Restore();
            using var edge = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = rim, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.White,
            };
            canvas.DrawPath(outline, edge);
        });
}
