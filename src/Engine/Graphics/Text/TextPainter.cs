using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>Draws texts as sprites, at once and on the main thread, and keeps them for the next time.</summary>
public static class TextPainter
{
    readonly record struct Key(string Text, TextStyle Style, float Width, float Height);
    readonly record struct Entry(TextSprite Sprite, AtlasPlace Place);

    /// <summary>Texts are drawn with more pixels than they need, because they are shown a little enlarged as they pop up.</summary>
    const float Detail = 1.25f;
    const int PageSize = 2048;

    /// <summary>
    /// How many pixels all texts may take up before old ones are removed. Two pages hold more, but removed texts leave gaps.
    /// </summary>
    const int MostPixels = 5 * PageSize * PageSize / 4;

    static readonly Dictionary<Key, Entry> kept = [];
    static readonly Atlas atlas = new(PageSize, atOnce: 2);
    static int pixels;

    /// <summary>How many pixels a unit has. This is the same for all texts, so that Skia can reuse the letters that it has drawn.</summary>
    static float Unit => Screen.Density * Detail;

    static TextPainter() => Screen.DensityChanged += Forget;

    /// <summary>
    /// Returns a text as a sprite. If a width is given, the text is broken into lines. Text that is still too wide or too high is shrunk.
    /// </summary>
    public static TextSprite Get(string text, TextStyle style, float width = 0, float height = 0)
    {
        var key = new Key(text, style, width, height);
        if (!kept.TryGetValue(key, out var entry)) kept[key] = entry = Draw(key);
        return entry.Sprite;
    }

    /// <summary>
    /// Returns the sprite for a text that is just being drawn: the one from the last time, or another if that has been removed.
    /// </summary>
    public static TextSprite Show(TextSprite? last, string text, TextStyle style, float width = 0, float height = 0)
    {
        var sprite = last is { IsGone: false } ? last : Get(text, style, width, height);
        sprite.ShownAt = Time.UnscaledNow;
        return sprite;
    }

    /// <summary>The size of a text without its stroke and shadow. Doesn't draw anything.</summary>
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

    /// <summary>Removes the texts that were shown longest ago. Those that are visible now were all shown last.</summary>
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
