using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Shows how long something still lasts: on popups beside a clock, in the lobby small below a picture.</summary>
public class TimeTag : Panel
{
    public const float Breadth = 190, SmallBreadth = 104, SmallHeight = 36;

    static readonly TextStyle time = Look.Headline with { Size = 26, Wrap = false }, smallTime = time with { Size = 21 },
        call = Look.GreenTag.Text with { Size = 21, LetterSpacing = 0, Wrap = true };

    public TimeTag(bool isSmall = false) : base(Look.Counter, isSmall ? SmallBreadth : Breadth, isSmall ? SmallHeight : 50)
    {
        CatchesTouches = false;
        if (!isSmall) Children.Add(new Image("Icon_Clock", 40, 40) { Anchors = Anchors.Left, X = 26 });
        Children.Add(Text = new(isSmall ? smallTime : time) { Anchors = Anchors.Fill, Margins = isSmall ? new(5, 4, 5, 6) : new(48, 6, 14, 7) });
    }

    public Label Text { get; }

    /// <summary>Whether a small tag says that something waits to be tapped, instead of showing a time.</summary>
    public bool IsCall { set => (Skin, Text.Style) = value ? (Look.Green, call) : (Look.Counter, smallTime); }
}
