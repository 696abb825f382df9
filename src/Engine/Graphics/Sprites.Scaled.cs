namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>
    /// Returns a sprite for art that is shown at a fraction of its size. It is drawn with fewer pixels,
    /// because thin lines look grainy when they are only scaled down on the screen.
    /// </summary>
    public static Sprite? Small(string name, float scale) => scale < 1 ? Scaled(name, scale) : Get(name);

    /// <summary>
    /// Returns a sprite for art that is shown enlarged, with its longer side at the given number of
    /// units. It is drawn with more pixels, because it would otherwise look blurred.
    /// </summary>
    public static Sprite? Large(string name, float size) => Measure(name) is { } own ? Scaled(name, size / Math.Max(own.Size.X, own.Size.Y)) : Get(name);

    static Sprite? Scaled(string name, float scale)
    {
        if (ArtFolder.Find(name) is not { } path) return Get(name);
        var file = SpriteFile.Open(path);
        var sprite = Paint($"{name}, scaled {scale}", file.Size, file.Paint, file.Pivot, detail: scale);
        // The picture at its own size is better than none, until this one is ready.
        if (sprite.Page == null && known.GetValueOrDefault(name)?.Sprite is { } own) (sprite.Page, sprite.Uv) = (own.Page, own.Uv);
        return sprite;
    }
}
