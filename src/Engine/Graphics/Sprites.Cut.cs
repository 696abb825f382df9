using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>A piece of some art, cut out along an outline, which is given in the art's units from its upper left corner.</summary>
    /// <param name="rim">A light edge, as torn paper has it.</param>
    public static Sprite Cut(string name, string art, SKPath outline, float rim)
    {
        var area = SKRect.Inflate(outline.Bounds, rim, rim);
        return Paint(name, new Vector2(area.Width, area.Height), canvas =>
        {
            canvas.Translate(-area.Left, -area.Top);
            canvas.Save();
            canvas.ClipPath(outline, antialias: true);
            if (ArtFolder.Find(art) is { } path) SpriteFile.Open(path).Paint(canvas);
            canvas.Restore();
            using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = rim, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.White };
            canvas.DrawPath(outline, edge);
        });
    }
}
