using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A sprite with what it takes to draw it again at another pixel density.</summary>
sealed class SpritePicture
{
    /// <summary>Small things are often shown larger than life: on a zoomed board, or as they pop up.</summary>
    const float SmallSize = 256, SmallDetail = 1.3f;

    readonly string name;
    readonly Vector2 size;
    readonly Action<SKCanvas> paint;
    readonly float detail;
    readonly WeakReference<Sprite> users;
    Sprite? sprite;
    AtlasPlace? shown;

    public SpritePicture(Sprite sprite, Action<SKCanvas> paint, float? detail)
    {
        (name, size, this.sprite, this.paint) = (sprite.Name, sprite.Size, sprite, paint);
        this.detail = detail ?? (Math.Max(size.X, size.Y) <= SmallSize ? SmallDetail : 1);
        users = new(sprite);
    }

    public Sprite Sprite => sprite!;

    /// <summary>The same drawing through another opening.</summary>
    /// <param name="corner">Its upper left one, from that of the picture.</param>
    public SpritePicture Opening(string name, Vector2 corner, Vector2 opening) => new(new(name, opening, new(0.5f)), canvas =>
    {
        canvas.Translate(-corner.X, -corner.Y);
        paint(canvas);
    }, detail);

    /// <summary>Asked for by name: somebody shows it, or soon will.</summary>
    public bool IsWanted { get; set; } = true;

    /// <summary>Nobody had the sprite any more. What is still being drawn for it is not wanted.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Whether it lies on a page that is given up, and needs a new place.</summary>
    public bool IsHomeless => shown is { Page.IsGivenUp: true };

    /// <summary>Finds room for the picture at a density. It is drawn by <see cref="Paint"/>, on any thread.</summary>
    public AtlasPlace Reserve(Atlas atlas, float density)
    {
        var pixels = size * density * detail;
        return atlas.Reserve(Pixels(pixels.X), Pixels(pixels.Y));
    }

    public void Paint(AtlasPlace place)
    {
        try { place.Paint(new Vector2(place.Width, place.Height) / size, paint); }
        catch (Exception error) { Log.Exception(error, $"sprite {name}"); }
    }

    /// <summary>
    /// A copy that the game can read and change. It reaches to the last pixel that the picture touches, so that copies laid
    /// side by side leave no gap at any density.
    /// </summary>
    public PixelPicture Copy(float pixelsPerUnit)
    {
        var pixels = size * pixelsPerUnit;
        var copy = new PixelPicture(Pixels(MathF.Ceiling(pixels.X - 0.01f)), Pixels(MathF.Ceiling(pixels.Y - 0.01f)), pixelsPerUnit);
        PageCanvas.Paint(copy.Page, 0, 0, copy.Width, copy.Height, new Vector2(copy.Width, copy.Height) / size, paint);
        return copy;
    }

    /// <summary>From the next drawing on the sprite shows what lies at the place.</summary>
    public void Show(AtlasPlace place)
    {
        shown?.Leave();
        shown = place;
        place.Show();
        Sprite.Page = place.Page.Texture;
        Sprite.Uv = place.Uv;
    }

    /// <summary>Lets the garbage collector find out whether anybody has the sprite.</summary>
    public void LetGo() => sprite = null;

    /// <summary>Takes the sprite back if somebody has it; else the picture's place is free.</summary>
    public void TakeBack()
    {
        if (users.TryGetTarget(out sprite)) return;
        IsGone = true;
        shown?.Leave();
        shown = null;
    }

    static int Pixels(float length) => Math.Clamp((int)MathF.Round(length), 1, 8190);
}
