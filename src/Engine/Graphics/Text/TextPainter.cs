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
    const int PageSize = 2048;

    /// <summary>Less than two pages hold: texts that have gone leave gaps.</summary>
    const int MostPixels = 5 * PageSize * PageSize / 4;

    static readonly Dictionary<Key, Entry> kept = [];
    static readonly Atlas atlas = new(PageSize, atOnce: 2);
    static int pixels;

    /// <summary>One scale for all texts: Skia keeps the letters that it has drawn at that scale.</summary>
    static float Unit => Screen.Density * Detail;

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

    /// <summary>For who shows a text in this picture: the sprite from the last one, or another if it is gone.</summary>
    public static TextSprite Show(TextSprite? last, string text, TextStyle style, float width = 0, float height = 0)
    {
        var sprite = last is { IsGone: false } ? last : Get(text, style, width, height);
        sprite.ShownAt = Time.UnscaledNow;
        return sprite;
    }

    /// <summary>The size of the letters' box, without drawing anything.</summary>
    public static Vector2 Measure(string text, TextStyle style, float width = 0, float height = 0) =>
        kept.TryGetValue(new(text, style, width, height), out var entry) ? entry.Sprite.TextSize : new TextBlock(text, style, width, height).Size;

    static Entry Draw(in Key key)
    {
        var (text, style, _, _) = key;
        var block = new TextBlock(text, style, key.Width, key.Height);
        var drawing = new TextDrawing(block, style);
        int width = (int)MathF.Ceiling(drawing.Size.X * Unit), height = (int)MathF.Ceiling(drawing.Size.Y * Unit);
        var place = atlas.Reserve(width, height);
        place.Paint(new(Unit), canvas => drawing.Draw(canvas, new Vector2(width, height) / Unit));
        place.Show();
        pixels += width * height;
        if (pixels > MostPixels) MainThread.Post(MakeRoom);
        return new(new(text, new Vector2(width, height) / Unit, block.Size, block.Lines.Count) { Page = place.Page.Texture, Uv = place.Uv }, place);
    }

    /// <summary>What was shown longest ago goes. A picture shows all its texts at one time, so those in sight are the last.</summary>
    static void MakeRoom()
    {
        if (pixels <= MostPixels) return;
        foreach (var key in kept.OrderBy(static text => text.Value.Sprite.ShownAt).Select(static text => text.Key).ToList())
        {
            if (pixels < MostPixels / 2) break;
            kept.Remove(key, out var entry);
            Leave(entry);
        }
        Picture.Changed();
    }

    static void Forget()
    {
        foreach (var entry in kept.Values) Leave(entry);
        kept.Clear();
        atlas.Renew();
        Picture.Changed();
    }

    static void Leave(in Entry entry)
    {
        pixels -= entry.Place.Width * entry.Place.Height;
        entry.Sprite.Page = null;
        entry.Place.Leave();
    }
}
