using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>
    /// Blurred pictures only need the share <c>SoftDetail</c> of the pixels, which also makes them quick to draw.
    /// The others are strengths of the blur outside the screen, in units: <c>BlurOfPictures</c> for pictures as
    /// high as the screen that have no art for the sides, <c>DistantBlur</c> for all others.
    /// </summary>
    const float SoftDetail = 0.3f, DistantBlur = 6, BlurOfPictures = 26;

    /// <summary>The edge of a picture may be half transparent, so this many units are left out when it is blurred.</summary>
    const float Edge = 3;

    /// <summary>Where the art for the sides is wider than its picture, its sharp ends begin this many units inside the picture.</summary>
    const float Seam = 5.5f;

    /// <summary>
    /// How much of the art for the sides is also drawn sharp at each end, in units. These parts are shown right beside the screen.
    /// </summary>
    internal const float RimWidth = 140;

    /// <summary>Returns a blurred version of a picture with a transparent colour over it, as a background. The blur is in units.</summary>
    public static Sprite? Soft(string name, float blur, Color veil)
    {
        if (blur >= BlurOfPictures) return Soft(name, blur, veil, null);
        string own = OnSides(name);
        return Soft(name, blur, veil, ArtFolder.Find(own) != null ? () => Soft(own, blur, veil, null) : () => Soft(name, BlurOfPictures, veil, null));
    }

    static Sprite? Soft(string name, float blur, Color veil, Func<Sprite?>? sides)
    {
        string soft = $"{name}, soft {blur} {veil.Packed:x8}";
        if (known.TryGetValue(soft, out var old)) return Again(old);
        if (ArtFolder.Find(name) is not { } path) return Get(name);
        var file = SpriteFile.Open(path);
        var sprite = new Sprite(soft, file.Size, file.Pivot)
        {
            Beyond = file.Beyond, Sides = sides, GoesOn = sides != null && ArtFolder.Find(OnSides(name)) != null,
        };
        var picture = known[soft] = new(sprite, Paint, SoftDetail);
        Draw(picture, atOnce: false);
        DrawAround(sprite);
        return sprite;

        void Paint(SKCanvas canvas) => Soften(canvas, file.Size, blur, veil, file.Paint);
    }

    /// <summary>
    /// Returns the blurred picture that continues a sprite outside the screen. It shows the art of NAME_Distant if
    /// there is such a file, and otherwise that of the sprite itself. Null for sprites that are drawn by code.
    /// </summary>
    internal static Sprite? Distant(Sprite sprite) => sprite.Distant ??=
        sprite.Sides != null ? sprite.Sides() : ArtFolder.Find(sprite.Name) is { } path ? PaintDistant(sprite, path) : null;

    static string OnSides(string name) => $"{name}_Distant";

    static Sprite PaintDistant(Sprite sprite, string path)
    {
        string? own = ArtFolder.Find(OnSides(sprite.Name));
        sprite.GoesOn = own != null;
        var file = SpriteFile.Open(own ?? path);
        if (own != null) sprite.Rims = PaintRims(sprite, file);
        float blur = own == null && file.Size.Y >= Screen.Height ? BlurOfPictures : DistantBlur;
        return Paint($"{sprite.Name}, distant", file.Size, canvas =>
        {
            using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp, null,
                new SKRect(Edge, Edge, file.Size.X - Edge, file.Size.Y - Edge));
            using var layer = new SKPaint { ImageFilter = filter };
            canvas.SaveLayer(layer);
            file.Paint(canvas);
            canvas.Restore();
        }, detail: SoftDetail);
    }

    /// <summary>
    /// Draws both ends of the art for the sides next to each other, sharp. These are the parts beyond
    /// the picture, or its own edges if the art isn't wider than the picture.
    /// </summary>
    static Sprite PaintRims(Sprite sprite, SpriteFile file)
    {
        float beyond = (file.Size.X - sprite.Size.X) / 2, turn = beyond > 0 ? -1 : 1, seam = beyond > 0 ? Seam : 0;
        return Paint($"{sprite.Name}, rims", new(2 * RimWidth, file.Size.Y), canvas =>
        {
            foreach (var (end, place) in (ReadOnlySpan<(float, float)>)[(beyond + seam, 0), (file.Size.X - beyond - seam, 2 * RimWidth)])
            {
                int whole = canvas.Save();
                canvas.ClipRect(SKRect.Create(place == 0 ? 0 : RimWidth, 0, RimWidth, file.Size.Y));
                canvas.Translate(place, 0);
                canvas.Scale(turn, 1);
                canvas.Translate(-end, 0);
                file.Paint(canvas);
                canvas.RestoreToCount(whole);
            }
        });
    }

    /// <summary>Makes a blurred picture from a copy of the screen. This takes a while, so it should run on a worker thread.</summary>
    public static TexturePage Soft(TexturePage copy, Vector2 size, float blur, Color veil)
    {
        var made = new TexturePage((int)(size.X * SoftDetail), (int)(size.Y * SoftDetail));
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(copy.Width, copy.Height, SKColorType.Bgra8888, SKAlphaType.Premul), copy.Pixels);
        PageCanvas.Paint(made, 0, 0, made.Width, made.Height, new(SoftDetail), canvas => Soften(canvas, size, blur, veil, below =>
            below.DrawImage(picture, SKRect.Create(size.X, size.Y), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))));
        return made;
    }

    static void Soften(SKCanvas canvas, Vector2 size, float blur, Color veil, Action<SKCanvas> paint)
    {
        // Enlarges the picture a little, because the blur makes its edges transparent.
        var middle = size / 2;
        canvas.Scale(1 + 5 * blur / size.X, 1 + 5 * blur / size.Y, middle.X, middle.Y);
        using var filter = SKImageFilter.CreateBlur(blur, blur);
        using var layer = new SKPaint { ImageFilter = filter };
        canvas.SaveLayer(layer);
        paint(canvas);
        canvas.Restore();
        canvas.DrawColor(veil.ToSkia(), SKBlendMode.SrcOver);
    }
}
