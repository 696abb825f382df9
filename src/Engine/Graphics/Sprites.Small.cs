namespace Velmorra.Engine.Graphics;

public static partial class Sprites
{
    /// <summary>Some art that is shown at a fraction of its size. Shrunk on the screen, its lines would break up into grains.</summary>
    public static Sprite? Small(string name, float scale)
    {
        if (scale >= 1 || ArtFolder.Find(name) is not { } path) return Get(name);
        var file = SpriteFile.Open(path);
        return Paint($"{name}, small {scale}", file.Size, file.Paint, file.Pivot, detail: scale);
    }
}
