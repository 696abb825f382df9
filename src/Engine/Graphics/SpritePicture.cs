using System.Numerics;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A sprite with what it takes to draw it again at another pixel density.</summary>
sealed class SpritePicture(Sprite sprite, Action<SKCanvas> paint, float? detail)
{
    /// <summary>Small things are often shown larger than life: on a zoomed board, or as they pop up.</summary>
    const float SmallSize = 256, SmallDetail = 1.3f;

    AtlasPlace? shown;

    public Sprite Sprite => sprite;

    /// <summary>Finds room for the picture at a density. It is drawn by <see cref="Paint"/>, on any thread.</summary>
    public AtlasPlace Reserve(Atlas atlas, float density)
    {
        float pixels = density * (detail ?? (Math.Max(sprite.Size.X, sprite.Size.Y) <= SmallSize ? SmallDetail : 1));
        return atlas.Reserve(Pixels(sprite.Size.X * pixels), Pixels(sprite.Size.Y * pixels));
    }

    public void Paint(AtlasPlace place)
    {
        try { place.Paint(new Vector2(place.Width, place.Height) / sprite.Size, paint); }
        catch (Exception error) { Log.Exception(error, $"sprite {sprite}"); }
    }

    /// <summary>
    /// A copy that the game can read and change. It reaches to the last pixel that the picture touches, so that copies laid
    /// side by side leave no gap at any density.
    /// </summary>
    public PixelPicture Copy(float pixelsPerUnit)
    {
        var size = sprite.Size * pixelsPerUnit;
        var copy = new PixelPicture(Pixels(MathF.Ceiling(size.X - 0.01f)), Pixels(MathF.Ceiling(size.Y - 0.01f)), pixelsPerUnit);
        PageCanvas.Paint(copy.Page, 0, 0, copy.Width, copy.Height, new Vector2(copy.Width, copy.Height) / sprite.Size, paint);
        return copy;
    }

    /// <summary>From the next drawing on the sprite shows what lies at the place.</summary>
    public void Show(AtlasPlace place)
    {
        shown?.Page.Leave();
        shown = place;
        place.Show();
        sprite.Page = place.Page.Texture;
        sprite.Uv = place.Uv;
    }

    static int Pixels(float length) => Math.Clamp((int)MathF.Round(length), 1, 8190);
}
