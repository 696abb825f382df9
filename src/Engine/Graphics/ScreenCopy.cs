using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>Copies what the window shows, or a single object. The platform fills in the copies when it draws the current frame.</summary>
public static class ScreenCopy
{
    static Sprite? whole, window, partial;

    public static bool IsWanted => whole != null || window != null || partial != null;

    /// <summary>
    /// What the platform has to draw by itself for the copy of a single object: one list for the
    /// screen, and one for the window around it. Null if no such copy is wanted.
    /// </summary>
    public static (DrawList Picture, DrawList Surround)? Part { get; private set; }

    /// <summary>
    /// Returns a sprite of the screen's size with a copy of the current frame. It is empty until the
    /// next frame, and stays empty without a window.
    /// </summary>
    public static Sprite Take() => whole ??= New();

    /// <summary>Returns a copy of the whole window, and otherwise does the same as <see cref="Take()"/>.</summary>
    public static Sprite TakeWindow() => window ??= OfWindow();

    /// <summary>
    /// Returns a copy of one object with its children, without anything in front of them or behind
    /// them. The copy is as large as the window.
    /// </summary>
    public static Sprite Take(SceneObject part)
    {
        Part = Picture.DrawAlone(part);
        return partial ??= OfWindow();
    }

    /// <summary>Fills in the copy of a single object. Called by the platform.</summary>
    public static void DeliverPart(TexturePage page)
    {
        Fill(partial, page);
        partial = null;
        Part = null;
    }

    /// <summary>Fills in the copy of the screen. Called by the platform.</summary>
    public static void Deliver(TexturePage page)
    {
        Fill(whole, page);
        whole = null;
    }

    /// <summary>Fills in the copy of the window. Called by the platform.</summary>
    public static void DeliverWindow(TexturePage page)
    {
        Fill(window, page);
        window = null;
    }

    public static bool IsWholeWanted => whole != null;
    public static bool IsWindowWanted => window != null;

    /// <summary>Frees the memory of a copy that is no longer shown.</summary>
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

    /// <summary>
    /// Makes the sprite for a copy of the window. If the window grows while the copy is shown, the art for the rest never comes: the soft
    /// colours of the copy's edges fill it.
    /// </summary>
    static Sprite OfWindow() => new("ScreenCopy", Screen.Size + 2 * Screen.Margin, new(0.5f)) { Distant = New() };

    static void Fill(Sprite? copy, TexturePage page)
    {
        if (copy == null) return;
        copy.Page = page;
        copy.Uv = new(0, 0, 1, 1);
        Picture.Changed();
    }
}
