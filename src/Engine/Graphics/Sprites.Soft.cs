using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>Blurred pictures need few pixels, which also makes them quick to draw.</summary>
    const float SoftDetail = 0.3f, DistantBlur = 6, BlurOfPictures = 26;

    /// <summary>The outermost line of some art is only half there.</summary>
    const float Edge = 3;

    /// <summary>What goes on outwards begins so far inside, since the outermost lines are cut off there.</summary>
    const float Seam = 5.5f;

    /// <summary>How much of a picture's art for the sides is kept sharp at each of its ends.</summary>
    internal const float RimWidth = 140;

    /// <summary>A picture out of focus and under a veil, to lie behind something. The blur is in units.</summary>
    public static Sprite? Soft(string name, float blur, Color veil)
    {
        string soft = $"{name}, soft {blur} {veil.Packed:x8}";
        if (known.TryGetValue(soft, out var old)) return Again(old);
        if (ArtFolder.Find(name) is not { } path) return Get(name);
        var file = SpriteFile.Open(path);
        var picture = known[soft] = new(new(soft, file.Size, file.Pivot) { Beyond = file.Beyond }, Paint, SoftDetail);
        Draw(picture, atOnce: false);
        if (Screen.IsTaller) DrawEnds(picture.Sprite);
        if (Screen.Margin == default || blur >= BlurOfPictures) return picture.Sprite;
        picture.Sprite.GoesOn = ArtFolder.Find(OnSides(name)) != null;
        picture.Sprite.Distant = picture.Sprite.GoesOn ? Soft(OnSides(name), blur, veil) : Soft(name, BlurOfPictures, veil);
        return picture.Sprite;

        void Paint(SKCanvas canvas) => Soften(canvas, file.Size, blur, veil, file.Paint);
    }

    /// <summary>
    /// How some art looks from the corner of the eye. What would draw the eye is left out in a picture NAME_Distant; all others
    /// are their own. None for what is drawn by code.
    /// </summary>
    internal static Sprite? Distant(Sprite sprite) =>
        sprite.Distant ?? (ArtFolder.Find(sprite.Name) is { } path ? sprite.Distant = PaintDistant(sprite, path) : null);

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
            using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp, null, new SKRect(Edge, Edge, file.Size.X - Edge, file.Size.Y - Edge));
            using var layer = new SKPaint { ImageFilter = filter };
            canvas.SaveLayer(layer);
            file.Paint(canvas);
            canvas.Restore();
        }, detail: SoftDetail);
    }

    /// <summary>As it lies beside the screen, in a mirror: from each end of the picture inwards, or outwards where the art goes on there.</summary>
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

    /// <summary>What was copied from the screen, made into such a picture. It takes a while, on any thread.</summary>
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
        // Past its edges the picture would blur into nothing.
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
