/*
 * Lays out the arrows and the label but keeps no value itself: the owner changes it in the two
 * callbacks and writes the text to Value.
 */
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>Shows a value between two arrows that change it.</summary>
public sealed class StepFrame : Rect
{
    const float Breadth = 300, Thickness = 76;

    public StepFrame(Action left, Action right) : base(Breadth, Thickness)
    {
        // The arrows cover the groove's ends. They reach 76 inwards, while the text starts at 34 +
        // 48 = 82.
        Children.Add(new Panel(Look.Groove, 0, 0) { Anchors = Anchors.Fill, Margins = new(34, 6), Children = { Value } });
        Children.Add(Arrow(Anchors.Left, 38, 180, left));
        Children.Add(Arrow(Anchors.Right, -38, 0, right));
    }

    public Label Value { get; } = new(Look.Headline with { Size = 28, Wrap = false }) { Anchors = Anchors.Fill, Margins = new(48, 4) };

    /// <summary>
    /// One picture serves both sides; the left arrow is turned by 180 degrees.
    /// </summary>
    static Button Arrow(Anchors side, float x, float turn, Action clicked) =>
        new(Look.Blue, 76, 76) { Anchors = side, X = x, Clicked = clicked, Children = { new Image("Icon_Arrow", 42, 42) { Y = 4, Rotation = turn } } };
}
