namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>Some art that is shown at a fraction of its size. Shrunk on the screen, its lines would break up into grains.</summary>
    public static Sprite? Small(string name, float scale) => scale < 1 ? Scaled(name, scale) : Get(name);

    /// <summary>Some art that is shown much larger than it is, so many units wide or high. Stretched on the screen, it would blur.</summary>
    public static Sprite? Large(string name, float size) => Measure(name) is { } own ? Scaled(name, size / Math.Max(own.Size.X, own.Size.Y)) : Get(name);

    static Sprite? Scaled(string name, float scale)
    {
        if (ArtFolder.Find(name) is not { } path) return Get(name);
        var file = SpriteFile.Open(path);
        return Paint($"{name}, scaled {scale}", file.Size, file.Paint, file.Pivot, detail: scale);
    }
}
