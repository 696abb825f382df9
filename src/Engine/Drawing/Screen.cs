using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine;

/// <summary>
/// The virtual screen that the game sees: chosen at start, drawn in the middle of the window, so a resize spoils nothing.
/// </summary>
public static class Screen
{
    public const float ReferenceWidth = 720, ReferenceHeight = 1280;

    public static Vector2 Size { get; private set; } = new(ReferenceWidth, ReferenceHeight);
    public static float Width => Size.X;
    public static float Height => Size.Y;

    /// <summary>How much of the window lies beside the screen, and below it, on each side.</summary>
    public static Vector2 Margin { get; private set; }

    /// <summary>The window shows more above and below the screen than beside it.</summary>
    internal static bool IsTaller => Margin.Y > Margin.X;

    /// <summary>What no notch or rounded corner covers: all of it on a desktop.</summary>
    public static ClipRect SafeArea { get; set; } = new(0, 0, ReferenceWidth, ReferenceHeight);

    /// <summary>Window pixels for each virtual unit; art and text are rasterised for it.</summary>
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
        Drawing.Picture.Changed();
    }

    public static void SetDensity(float density)
    {
        if (Density == density) return;
        Density = density;
        DensityChanged?.Invoke();
        Drawing.Picture.Changed();
    }

    /// <summary>The density stays: it is that of the window, which shows the next game too.</summary>
    internal static void Reset() => SetSize(ReferenceWidth, ReferenceHeight);
}
