using System.Numerics;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>A ring that fills clockwise, with round ends.</summary>
public sealed class CircleGauge : Rect
{
    /// <summary>
    /// The radius of the ring, up to the middle of its line, and the breadth of that line. Both are shares of the gauge's size.
    /// </summary>
    const float Line = 52 / 128f, Breadth = 14 / 128f;

    /// <summary>The colours of the ring at its top and at its bottom.</summary>
    static readonly Color light = Color.Hex(0xc4f77a), dark = Color.Hex(0x3fb02f);

    readonly Image fill, start, end;

    public CircleGauge(float size) : base(size, size)
    {
        Name = "Gauge";
        Children.Add(new Image("Gauge_Track") { Anchors = Anchors.Fill });
        Children.Add(start = End(size));
        Children.Add(fill = new("Gauge_Fill") { Anchors = Anchors.Fill, Reveal = Reveal.Clockwise, Amount = 0 });
        Children.Add(end = End(size));
    }

    /// <summary>How full the ring is, in percent.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 100);
            fill.Amount = field / 100;
            start.Active = end.Active = field > 0;
            var (sin, cos) = MathF.SinCos(fill.Amount * MathF.Tau);
            end.AnchoredPosition = new Vector2(sin, cos) * Line * Width;
            end.Color = Color.Lerp(dark, light, (cos + 1) / 2);
        }
    }

    static Image End(float size) => new("Gauge_End", size * Breadth, size * Breadth) { Y = size * Line, Color = light, Active = false };
}
