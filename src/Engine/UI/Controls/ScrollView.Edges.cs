using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Where the content goes on past an end, it fades away: a row that is cut off doesn't end in mid-air.</summary>
public partial class ScrollView
{
    const float FadeHeight = 44;

    Image? above, below;

    /// <summary>The colour behind the content, into which it fades. Without one its ends are sharp.</summary>
    public Color Behind
    {
        init
        {
            Children.Add(above = new("List_Edge", 0, 0) { Anchors = Anchors.TopEdge, Margins = new(-ShadowRoom, -FadeHeight, -ShadowRoom, 0), Scale = new(1, -1), Color = value, CatchesTouches = false });
            Children.Add(below = new("List_Edge", 0, 0) { Anchors = Anchors.BottomEdge, Margins = new(-ShadowRoom, 0, -ShadowRoom, -FadeHeight), Color = value, CatchesTouches = false });
        }
    }

    /// <summary>Where that is lighter at the upper end, as on the sheet of a tall popup.</summary>
    public Color BehindTop { init => above!.Color = value; }

    void FadeEnds()
    {
        if (above == null || below == null) return;
        above.Alpha = Math.Clamp((ContentHigh.Y - ViewHigh.Y) / FadeHeight, 0, 1);
        below.Alpha = Math.Clamp((Viewport.Corner.Y - ContentLow.Y) / FadeHeight, 0, 1);
    }
}
