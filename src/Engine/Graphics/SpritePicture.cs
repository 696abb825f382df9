using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A sprite together with the function that draws it, so that it can be drawn again at another resolution.</summary>
sealed class SpritePicture
{
    /// <summary>
    /// Sprites of up to this size are drawn with more pixels than they need. They are often shown
    /// enlarged: on a zoomed board, or as they pop up.
    /// </summary>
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

    /// <summary>Makes a sprite that shows another part of the same drawing.</summary>
    /// <param name="corner">The upper left corner of that part, counted from that of this picture.</param>
    /// <param name="opening">The size of that part.</param>
    public SpritePicture Opening(string name, Vector2 corner, Vector2 opening) => new(new(name, opening, new(0.5f)), canvas =>
    {
        canvas.Translate(-corner.X, -corner.Y);
        paint(canvas);
    }, detail);

    /// <summary>Whether somebody has asked for the sprite since the last cleanup. It is then kept, because it may be shown soon.</summary>
    public bool IsWanted { get; set; } = true;

    /// <summary>Whether the sprite was removed because nobody used it. If it is still being drawn, the result is thrown away.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Whether the sprite already shows this picture, at whatever resolution.</summary>
    public bool IsShown => shown != null;

    /// <summary>Whether the picture lies on a page that is given up, and needs a new place.</summary>
    public bool IsHomeless => shown is { Page.IsGivenUp: true };

    /// <summary>
    /// Reserves a place for the picture, large enough for the given pixel density. <see cref="Paint"/> then draws it there.
    /// </summary>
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
    /// Draws a copy of the picture, which the game can read and change. Its size is rounded up to whole
    /// pixels, so that copies side by side leave no gap.
    /// </summary>
    public PixelPicture Copy(float pixelsPerUnit)
    {
        var pixels = size * pixelsPerUnit;
        var copy = new PixelPicture(Pixels(MathF.Ceiling(pixels.X - 0.01f)), Pixels(MathF.Ceiling(pixels.Y - 0.01f)), pixelsPerUnit);
        PageCanvas.Paint(copy.Page, 0, 0, copy.Width, copy.Height, new Vector2(copy.Width, copy.Height) / size, paint);
        return copy;
    }

    /// <summary>Makes the sprite show the picture that was drawn at this place. Its old place becomes free.</summary>
    public void Show(AtlasPlace place)
    {
        shown?.Leave();
        shown = place;
        place.Show();
        Sprite.Page = place.Page.Texture;
        Sprite.Uv = place.Uv;
    }

    /// <summary>
    /// Drops the reference to the sprite, so that the garbage collector removes it if nobody else has
    /// one. <see cref="TakeBack"/> has to follow.
    /// </summary>
    public void LetGo() => sprite = null;

    /// <summary>Keeps the sprite again if somebody still uses it. Otherwise the picture's place becomes free.</summary>
    public void TakeBack()
    {
        if (users.TryGetTarget(out sprite)) return;
        IsGone = true;
        shown?.Leave();
        shown = null;
    }

    static int Pixels(float length) => Math.Clamp((int)MathF.Round(length), 1, 8190);
}
