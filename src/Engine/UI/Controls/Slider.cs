/*
 * Turns a touch along a track into a number from Min to Max. OnPointer sets Value, whose setter
 * rounds, clamps and stores the number. Show then moves the knob and the filling before Changed is
 * raised, so listeners already find the new state.
 */
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>A knob on a track, for a number between two others.</summary>
public sealed class Slider : Rect, IPointerTaker
{
    readonly Panel filling, knob;
    float value;

    public Slider(float width, float height = 56) : base(width, height)
    {
        CatchesTouches = true;
        Children.Add(new Panel(Look.Groove, 0, 0) { Anchors = new(new(0, 0.5f), new(1, 0.5f)), Height = height * 0.5f, CatchesTouches = false });
        Children.Add(filling = new(Look.Filling, height * 0.5f, height * 0.5f) { Pivot = new(0, 0.5f), Anchors = Anchors.Left, CatchesTouches = false });
        Children.Add(knob = new(Look.GoldBadge, height, height) { Anchors = Anchors.Left, CatchesTouches = false });
        Show();
    }

    public float Min { get; init; }
    public float Max { get; init; } = 1;
    public bool WholeNumbers { get; init; }

    /// <summary>After each real change.</summary>
    public Action<float>? Changed { get; set; }

    public float Value
    {
        // Clamped on reading too, as the stored number starts at 0 and Min may be higher.
        get => Math.Clamp(value, Min, Max);
        set
        {
            value = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, Max);
            if (this.value == value) return;
            this.value = value;
            Show();
            Changed.Raise(this, value);
        }
    }

    public bool Takes(PointerKind kind) => kind == PointerKind.Down || kind.IsDrag();

    public void OnPointer(in PointerEvent e)
    {
        if (e.Kind is not (PointerKind.Down or PointerKind.Drag)) return;
        float share = (FromScreen(e.Position).X - Corner.X - Height / 2) / Math.Max(1, Width - Height);
        Value = Min + Math.Clamp(share, 0, 1) * (Max - Min);
    }

    protected override void OnSizeChanged()
    {
        // The knob is null until the constructor's body has made it, so a size set earlier must
        // not reach Show.
        if (knob != null) Show();
    }

    void Show()
    {
        // The knob's middle stays half a height from both ends: 300 by 56 gives 28 to 272. An
        // empty range counts as 0, which avoids a division by zero.
        float at = Height / 2 + (Width - Height) * (Max > Min ? (Value - Min) / (Max - Min) : 0);
        knob.AnchoredPosition = new(at, 0);
        filling.Width = at;
    }
}
