using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>Copies of the screen, taken by the platform once the running frame has been drawn.</summary>
public static class ScreenCopy
{
    static Sprite? wanted;

    public static bool IsWanted => wanted != null;

    /// <summary>A sprite of the screen's size that shows this frame from the next one on; without a window it stays empty.</summary>
    public static Sprite Take() => wanted ??= new Sprite("ScreenCopy", Screen.Size, new(0.5f));

    /// <summary>Called by the platform with the pixels it has drawn.</summary>
    public static void Deliver(TexturePage page)
    {
        if (wanted == null) return;
        wanted.Page = page;
        wanted.Uv = new(0, 0, 1, 1);
        wanted = null;
        Picture.Changed();
    }

    /// <summary>Frees the copy's memory once it is no longer shown.</summary>
    public static void Release(Sprite copy)
    {
        copy.Page?.Release();
        copy.Page = null;
        Picture.Changed();
    }

    internal static void Reset() => wanted = null;
}
