using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The girl looks over the upper edge of a panel, which hides the rest of her.</summary>
public sealed class GirlBehind : Rect
{
    const float Breadth = 560, Tallness = 320, Overlap = 8;

    /// <summary>The full height of the girl's picture, the scale at which she is drawn, and how much of her height shows.</summary>
    const float Whole = 520, Shrink = 0.72f, Shown = 290;

    readonly Skeleton girl = new("Vexa") { InCanvas = true };

    public GirlBehind() : base(Breadth, Tallness)
    {
        Name = "Girl";
        Anchors = Anchors.Top;
        Pivot = new(0.5f, 0);
        Y = -Overlap;
        Components.Add(new ClipArea());
        girl.Scale = new(Shrink);
        girl.Y = Shown - Whole * Shrink;
        Children.Add(girl);
    }

    public void Feel(string animation) => girl.Play(0, animation, loop: true);
}
