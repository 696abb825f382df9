using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Lets the content fade away at an end beyond which it goes on, so that a row that is cut off doesn't end in mid-air.</summary>
public partial class ScrollView
{
    const float FadeHeight = 44;

    readonly List<Image> above = [], below = [];

    /// <summary>The colour behind the content, into which the content fades at both ends. If it isn't set, the ends are sharp.</summary>
    public Color Behind
    {
        set
        {
            if (above.Count == 0)
            {
                FadeAbove(value);
                FadeBelow(value);
            }
            above[0].Color = below[0].Color = value;
        }
    }

    /// <summary>The colour behind the upper end, where it isn't that of <see cref="Behind"/>, as on the sheet of a tall popup.</summary>
    public Color BehindTop { set => above[0].Color = value; }

    /// <summary>
    /// Lets the upper end fade into a colour. If several colours lie side by side there, each is added with its distances
    /// from the left and the right edge.
    /// </summary>
    public void FadeAbove(Color behind, float left = -ShadowRoom, float right = -ShadowRoom) =>
        AddTo(above, new("List_Edge", 0, 0) { Anchors = Anchors.TopEdge, Margins = new(left, -FadeHeight, right, 0), Scale = new(1, -1), Color = behind });

    public void FadeBelow(Color behind, float left = -ShadowRoom, float right = -ShadowRoom) =>
        AddTo(below, new("List_Edge", 0, 0) { Anchors = Anchors.BottomEdge, Margins = new(left, 0, right, -FadeHeight), Color = behind });

    void AddTo(List<Image> end, Image fade)
    {
        fade.CatchesTouches = false;
        end.Add(fade);
        Children.Add(fade);
    }

    void FadeEnds()
    {
        if (above.Count + below.Count == 0) return;
        Show(above, ContentHigh.Y - ViewHigh.Y);
        Show(below, Viewport.Corner.Y - ContentLow.Y);
    }

    static void Show(List<Image> end, float hidden)
    {
        foreach (var fade in end) fade.Alpha = Math.Clamp(hidden / FadeHeight, 0, 1);
    }
}
