/*
 * Draws a count beside an icon; Show changes only the text, and Colour changes only the look, so
 * they can be called in either order.
 */
using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>A small number with its picture, at the end of a member's row.</summary>
sealed class MemberBadge : Panel
{
    readonly Label txtCount = new(TeamLook.Number) { Anchors = Anchors.Fill, Margins = new(26, 2, 6, 0) };

    public MemberBadge(string icon) : base(TeamLook.Badge, 76, 44)
    {
        Anchors = Anchors.Right;
        CatchesTouches = false;
        Children.Add(new Image(icon, 46, 46) { Anchors = Anchors.Left, X = 2, Y = 1, KeepsAspect = true });
        Children.Add(txtCount);
    }

    public void Show(int count) => txtCount.Text = count.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The with expression copies TeamLook.Number, so other labels keep size 26 while this one gets
    /// 24.
    /// </summary>
    public void Colour(Skin groove, Color text)
    {
        Skin = groove;
        txtCount.Style = TeamLook.Number with { Size = 24, Fill = text };
    }
}
