using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The girl looks over the upper edge of a panel, which hides the rest of her.</summary>
public sealed class GirlBehind : Rect
{
    const float Breadth = 560, Tallness = 320, Overlap = 8, Whole = 520;

    readonly Skeleton girl = new("Vexa") { InCanvas = true };

    /// <param name="size">Of the whole girl.</param>
    /// <param name="visible">How much of her height shows.</param>
    public GirlBehind(float size = 0.72f, float visible = 290) : base(Breadth, Tallness)
    {
        Name = "Girl";
        Anchors = Anchors.Top;
        Pivot = new(0.5f, 0);
        Y = -Overlap;
        Components.Add(new ClipArea());
        girl.Scale = new(size);
        girl.Y = visible - Whole * size;
        Children.Add(girl);
    }

    public void Feel(string animation) => girl.Play(0, animation, loop: true);
}
