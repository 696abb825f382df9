namespace Velmorra.Engine.Graphics;

/// <summary>All sprites by name. A missing one is nothing to the player, and logged once.</summary>
public static class Sprites
{
    static readonly Dictionary<string, Sprite> known = [];

    public static Sprite? Get(string name)
    {
        if (known.TryGetValue(name, out var sprite)) return sprite;
        if (name != "") Log.Once($"There is no sprite {name}");
        return null;
    }
}
