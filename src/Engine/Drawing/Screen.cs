using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine;

/// <summary>
/// The screen that the game draws on, in units of its own. It lies in the middle of the window and
/// always shows the same, whatever the size of the window.
/// </summary>
public static class Screen
{
    public const float ReferenceWidth = 720, ReferenceHeight = 1280;

    public static Vector2 Size { get; private set; } = new(ReferenceWidth, ReferenceHeight);
    public static float Width => Size.X;
    public static float Height => Size.Y;

    /// <summary>How far the window reaches beyond the screen on each side, in units: X to the left and right, Y above and below.</summary>
    public static Vector2 Margin { get; private set; }
    public static event Action? MarginChanged;

    /// <summary>Whether a place lies on the screen, and not beside it in the window.</summary>
    public static bool Contains(Vector2 place) => place.X >= 0 && place.Y >= 0 && place.X < Width && place.Y < Height;

    /// <summary>Whether the window shows more above and below the screen than beside it.</summary>
    internal static bool IsTaller => Margin.Y > Margin.X;

    /// <summary>The part of the screen that no notch or rounded corner covers. On a desktop this is the whole screen.</summary>
    public static ClipRect SafeArea { get; set; } = new(0, 0, ReferenceWidth, ReferenceHeight);

    /// <summary>How many pixels of the window a unit is wide. Art and text are drawn at this resolution.</summary>
    public static float Density { get; private set; } = 1;
    public static event Action? DensityChanged;

    public static void SetSize(float width, float height)
    {
        Size = new(width, height);
        SafeArea = new(0, 0, width, height);
        Drawing.Picture.Changed();
    }

    public static void SetMargin(Vector2 margin)
    {
        if (Margin == margin) return;
        Margin = margin;
        MarginChanged?.Invoke();
        Drawing.Picture.Changed();
    }

    public static void SetDensity(float density)
    {
        if (Density == density) return;
        Density = density;
        DensityChanged?.Invoke();
        Drawing.Picture.Changed();
    }

    /// <summary>Resets the size. Density and margin stay, because they belong to the window, which also shows the next game.</summary>
    internal static void Reset() => SetSize(ReferenceWidth, ReferenceHeight);
}
