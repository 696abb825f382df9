using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>What lies around the virtual screen in a window of another shape: dim and out of focus, so that the game stands out.</summary>
public static class Surround
{
    const float Blur = 9;

    /// <summary>The light in the picture: evening, whatever the art.</summary>
    public static readonly Color Light = Color.Hex(0x604f7c);

    /// <summary>Held here, the picture outlasts every change of scene. Without one there are plain bars.</summary>
    public static Sprite? Sprite { get; private set; }

    public static void Show(string art)
    {
        Sprite = Sprites.Soft(art, Blur, Color.Clear);
        Picture.Changed();
    }

    internal static void Reset() => Sprite = null;
}
