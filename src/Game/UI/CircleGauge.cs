using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>A ring that fills clockwise, with a knob at the end of what is full.</summary>
public sealed class CircleGauge : Rect
{
    /// <summary>The middle of the ring's line, as a share of the size.</summary>
    const float Line = 0.406f;

    readonly Image fill;
    readonly Rect handle;

    public CircleGauge(float size) : base(size, size)
    {
        Name = "Gauge";
        Children.Add(new Image("Gauge_Track") { Anchors = Anchors.Fill });
        Children.Add(fill = new("Gauge_Fill") { Anchors = Anchors.Fill, Reveal = Reveal.Clockwise, Amount = 0 });
        Children.Add(handle = new() { Name = "Handle", Active = false, Children = { new Panel(Look.GreenBadge, size * 0.2f, size * 0.2f) { Y = size * Line, CatchesTouches = false } } });
    }

    /// <summary>In percent.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 100);
            fill.Amount = field / 100;
            handle.Rotation = -3.6f * field;
            handle.Active = field > 0;
        }
    }
}
