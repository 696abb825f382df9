using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>Blurred pictures need few pixels, which also makes them quick to draw.</summary>
    const float SoftDetail = 0.3f;

    /// <summary>A picture out of focus and under a veil, to lie behind something. The blur is in units.</summary>
    public static Sprite? Soft(string name, float blur, Color veil)
    {
        string soft = $"{name}, soft {blur} {veil.Packed:x8}";
        if (known.TryGetValue(soft, out var old)) return Again(old);
        if (ArtFolder.Find(name) is not { } path) return Get(name);
        var file = SpriteFile.Open(path);
        var picture = known[soft] = new(new(soft, file.Size, file.Pivot), Paint, SoftDetail);
        Draw(picture, atOnce: false);
        return picture.Sprite;

        void Paint(SKCanvas canvas)
        {
            // Past its edges the picture would blur into nothing.
            var middle = file.Size / 2;
            canvas.Scale(1 + 5 * blur / file.Size.X, 1 + 5 * blur / file.Size.Y, middle.X, middle.Y);
            using var filter = SKImageFilter.CreateBlur(blur, blur);
            using var layer = new SKPaint { ImageFilter = filter };
            canvas.SaveLayer(layer);
            file.Paint(canvas);
            canvas.Restore();
            canvas.DrawColor(veil.ToSkia(), SKBlendMode.SrcOver);
        }
    }
}
