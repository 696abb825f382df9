/*
 * Paints two notched ends first, then an unpressed button over their inner parts, so that they
 * seem to come from behind it.
 */
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>The ribbon behind a title, with its ends folded back.</summary>
public sealed record RibbonPainter(Color Top, Color Bottom, Color Edge) : ISkinPainter
{
    const float Radius = 20;

    public void Paint(SKCanvas canvas, SKRect area, bool pressed)
    {
        End(canvas, area, area.Left, 1);
        End(canvas, area, area.Right, -1);
        new ButtonPainter(Top, Bottom, Edge, Radius).Paint(canvas, area, false);
    }

    void End(SKCanvas canvas, SKRect area, float x, float inwards)
    {
        float top = area.Top + 16, bottom = area.Bottom + 8, middle = (top + bottom) / 2;
        var color = Color.Lerp(Bottom, Edge, 0.55f);
        // The sign of inwards mirrors one list of corners for both ends. For the left end at x =
        // 20, the tips lie at 4, the notch at 13 and the covered side at 42.
        Brush.Shape(canvas, color, new(x + 22 * inwards, top), new(x - 16 * inwards, top),
            new(x - 7 * inwards, middle), new(x - 16 * inwards, bottom), new(x + 22 * inwards, bottom));
    }
}
