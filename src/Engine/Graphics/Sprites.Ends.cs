namespace Velmorra.Engine.Graphics;

/// <summary>The art that was drawn beyond the edges of a picture, for windows that are taller than the game.</summary>
public static partial class Sprites
{
    /// <summary>How far the art below and above a picture overlaps the picture, in units, so that no gap can be seen.</summary>
    internal const float Lap = 6;

    internal static Sprite? Below(Sprite sprite) =>
        sprite.Beyond.Y > 0 ? sprite.Below ??= End(sprite, "below", sprite.Size.Y - Lap, sprite.Beyond.Y + Lap) : null;

    internal static Sprite? Above(Sprite sprite) =>
        sprite.Beyond.W > 0 ? sprite.Above ??= End(sprite, "above", -sprite.Beyond.W, sprite.Beyond.W + Lap) : null;

    static void DrawEnds(Sprite sprite)
    {
        Below(sprite);
        Above(sprite);
    }

    static Sprite? End(Sprite sprite, string end, float from, float height)
    {
        string name = $"{sprite.Name}, {end}";
        if (known.TryGetValue(name, out var old)) return Again(old);
        if (!known.TryGetValue(sprite.Name, out var whole) || whole == null) return null;
        var picture = known[name] = whole.Opening(name, new(-sprite.Beyond.X, from), new(sprite.Beyond.X + sprite.Size.X + sprite.Beyond.Z, height));
        Draw(picture, atOnce: false);
        return picture.Sprite;
    }
}
