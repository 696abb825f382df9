using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// The position of the virtual screen in a window, in pixels from the lower left corner. <see cref="GlSurround"/> draws what the
/// window shows around it.
/// </summary>
public readonly record struct ViewArea(int X, int Y, int Width, int Height, Vector2 Screen)
{
    /// <summary>The number of pixels in a virtual unit.</summary>
    public float Scale => Width / Screen.X;

    /// <summary>
    /// The number of pixels in a virtual unit, horizontally and vertically. The two differ slightly, because the screen's size is rounded
    /// to whole pixels.
    /// </summary>
    public Vector2 Scales => new Vector2(Width, Height) / Screen;

    /// <summary>How far the window reaches beyond the virtual screen on each side, in virtual units.</summary>
    public Vector2 Margin => new Vector2(X, Y) / Scales;

    public static ViewArea Fit(Vector2 screen, int windowWidth, int windowHeight)
    {
        float scale = Math.Min(windowWidth / screen.X, windowHeight / screen.Y);
        int width = Whole(screen.X * scale, windowWidth), height = Whole(screen.Y * scale, windowHeight);
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height, screen);
    }

    /// <summary>Rounds a size to whole pixels, so that the margins on both sides are equally wide.</summary>
    static int Whole(float size, int window)
    {
        int pixels = Math.Max(1, (int)MathF.Round(size));
        return pixels + Math.Max(0, window - pixels) % 2;
    }

    /// <summary>
    /// Converts a pixel of the window to a position on the virtual screen. Pixels are counted from the upper left corner.
    /// </summary>
    public Vector2 ToScreen(float x, float y, int windowHeight) =>
        new Vector2(x - X, windowHeight - y - Y) / new Vector2(Width, Height) * Screen;

    /// <summary>
    /// Converts a position on the virtual screen to a pixel of the window. Pixels are counted from the upper left corner.
    /// </summary>
    public Vector2 FromScreen(Vector2 place, int windowHeight)
    {
        var pixel = place / Screen * new Vector2(Width, Height);
        return new(X + pixel.X, windowHeight - Y - pixel.Y);
    }

    public (int X, int Y, uint Width, uint Height) ToPixels(ClipRect clip)
    {
        var scale = Scales;
        int left = X + (int)MathF.Round(clip.X * scale.X), bottom = Y + (int)MathF.Round(clip.Y * scale.Y);
        int right = X + (int)MathF.Round((clip.X + clip.Width) * scale.X), top = Y + (int)MathF.Round((clip.Y + clip.Height) * scale.Y);
        return (left, bottom, (uint)Math.Max(0, right - left), (uint)Math.Max(0, top - bottom));
    }
}
