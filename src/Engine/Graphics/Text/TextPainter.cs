using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>Draws texts at once, on the main thread, and keeps them by text, style and room.</summary>
public static class TextPainter
{
    readonly record struct Key(string Text, TextStyle Style, float Width, float Height);
    readonly record struct Entry(TextSprite Sprite, AtlasPlace Place);

    /// <summary>Texts may be shown a little larger than life as they pop up.</summary>
    const float Detail = 1.25f;
    const int PageSize = 2048, MostPixels = 3 * PageSize * PageSize;

    static readonly Dictionary<Key, Entry> kept = [];
    static readonly Atlas atlas = new(PageSize);

    static TextPainter() => Screen.DensityChanged += Forget;

    /// <summary>
    /// The text as a sprite. With a width above 0 it is broken into lines; what is still wider or higher than asked shrinks.
    /// </summary>
    public static TextSprite Get(string text, TextStyle style, float width = 0, float height = 0)
    {
        var key = new Key(text, style, width, height);
        if (!kept.TryGetValue(key, out var entry)) kept[key] = entry = Draw(key);
        return entry.Sprite;
    }

    /// <summary>The size of the letters' box, without drawing anything.</summary>
    public static Vector2 Measure(string text, TextStyle style, float width = 0, float height = 0) =>
        kept.TryGetValue(new(text, style, width, height), out var entry) ? entry.Sprite.TextSize : new TextBlock(text, style, width, height).Size;

    static Entry Draw(in Key key)
    {
        var (text, style, _, _) = key;
        var block = new TextBlock(text, style, key.Width, key.Height);
        var drawing = new TextDrawing(block, style);
        float pixels = Screen.Density * Detail;
        int width = (int)MathF.Ceiling(drawing.Size.X * pixels), height = (int)MathF.Ceiling(drawing.Size.Y * pixels);
        var place = atlas.Reserve(width, height);
        // One scale for all texts: Skia keeps the letters that it has drawn at that scale.
        place.Paint(new(pixels), canvas => drawing.Draw(canvas, new Vector2(width, height) / pixels));
        place.Show();
        if (atlas.PixelCount > MostPixels) MainThread.Post(Forget);
        return new(new(text, new Vector2(width, height) / pixels, block.Size, block.Lines.Count) { Page = place.Page.Texture, Uv = place.Uv }, place);
    }

    static void Forget()
    {
        foreach (var entry in kept.Values)
        {
            entry.Sprite.Page = null;
            entry.Place.Leave();
        }
        kept.Clear();
        atlas.Renew();
        Picture.Changed();
    }
}
