using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>Copies of the screen, or of a part of the scene alone, taken by the platform with the running frame.</summary>
public static class ScreenCopy
{
    static Sprite? whole, window, partial;

    public static bool IsWanted => whole != null || window != null || partial != null;

    /// <summary>What the platform draws by itself first, for the copy of a part.</summary>
    public static (DrawList Picture, DrawList Surround)? Part { get; private set; }

    /// <summary>A sprite of the screen's size that shows this frame from the next one on; without a window it stays empty.</summary>
    public static Sprite Take() => whole ??= New();

    /// <summary>The same with what lies beside the screen.</summary>
    public static Sprite TakeWindow() => window ??= OfWindow();

    /// <summary>One object in all of the window, without anything in front of it or behind it.</summary>
    public static Sprite Take(SceneObject part)
    {
        Part = Picture.DrawAlone(part);
        return partial ??= OfWindow();
    }

    /// <summary>Called by the platform with the pixels of the part.</summary>
    public static void DeliverPart(TexturePage page)
    {
        Fill(partial, page);
        partial = null;
        Part = null;
    }

    /// <summary>Called by the platform with the pixels of the whole frame.</summary>
    public static void Deliver(TexturePage page)
    {
        Fill(whole, page);
        whole = null;
    }

    /// <summary>Called by the platform with the pixels of the whole window.</summary>
    public static void DeliverWindow(TexturePage page)
    {
        Fill(window, page);
        window = null;
    }

    public static bool IsWholeWanted => whole != null;
    public static bool IsWindowWanted => window != null;

    /// <summary>Frees the copy's memory once it is no longer shown.</summary>
    public static void Release(Sprite copy)
    {
        copy.Page?.Release();
        copy.Page = null;
        Picture.Changed();
    }

    internal static void Reset()
    {
        whole = window = partial = null;
        Part = null;
    }

    static Sprite New() => new("ScreenCopy", Screen.Size, new(0.5f));
    static Sprite OfWindow() => new("ScreenCopy", Screen.Size + 2 * Screen.Margin, new(0.5f));

    static void Fill(Sprite? copy, TexturePage page)
    {
        if (copy == null) return;
        copy.Page = page;
        copy.Uv = new(0, 0, 1, 1);
        Picture.Changed();
    }
}
