using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Fades the content out at an end where more of it is hidden, so that rows aren't cut off sharply.</summary>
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

    /// <summary>
    /// The colour behind the upper end, if it differs from <see cref="Behind"/>, as on the sheet of a tall popup. Set it after
    /// <see cref="Behind"/>.
    /// </summary>
    public Color BehindTop { set => above[0].Color = value; }

    /// <summary>
    /// Fades the content into a colour at the upper end. If the background has several colours side by side there, call this
    /// for each of them, with its distances from the left and the right edge.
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
