using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>
/// A button at the side of the home page: a picture, below it the time that is left or one word, and a notice at its corner, such as the
/// number of gifts to take.
/// </summary>
public abstract class SideButton : Button
{
    public const float Breadth = 104;
    protected const float Side = 92;
    const float Foot = 20;

    readonly Label count = new(Look.RedBadge.Text) { Y = 1 };
    readonly Panel notice;

    protected SideButton(TimeTag? tag = null) : base(null, Breadth, Side + Foot)
    {
        Caption = tag ?? new(isSmall: true);
        (Caption.Anchors, Caption.Y) = (Anchors.Bottom, TimeTag.SmallHeight / 2);
        notice = new(Look.RedBadge, 38, 38) { X = 36, Y = 44, CatchesTouches = false, Active = false, Children = { count } };
        Children.Add([Picture, Caption, notice]);
    }

    protected Rect Picture { get; } = new(Side, Side) { Name = "Art", Y = Foot / 2 };
    protected TimeTag Caption { get; }

    /// <summary>The text at the button's corner, such as the number of gifts to take. Null for none.</summary>
    protected string? Notice
    {
        set
        {
            notice.Active = value != null;
            count.Text = value ?? "";
        }
    }
}
