using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>A piece of some art, cut out along an outline, which is given in the art's units from its upper left corner.</summary>
    /// <param name="area">Holds the piece with its rim.</param>
    /// <param name="cut">Makes the outline, on a worker thread.</param>
    /// <param name="rim">A light edge, as torn paper has it.</param>
    public static Sprite Cut(string name, string art, SKRect area, Func<SKPath> cut, float rim) =>
        Paint(name, new Vector2(area.Width, area.Height), canvas =>
        {
            using var outline = cut();
            canvas.Translate(-area.Left, -area.Top);
            canvas.Save();
            canvas.ClipPath(outline, antialias: true);
            if (ArtFolder.Find(art) is { } path) SpriteFile.Open(path).Paint(canvas);
            canvas.Restore();
            using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = rim, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.White };
            canvas.DrawPath(outline, edge);
        });
}
