/*
 * Shows a caption with the remaining time of the pass beside it. Build makes the component and
 * returns a Rect that holds it together with its two labels. Update then writes the time anew on
 * each call, so nothing here stores a countdown that could drift.
 */
using Modules;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Counts down to the end of the month, when the pass ends.</summary>
sealed class PassTimeLeft : Component, IUpdate
{
    const float Words = 130, Breadth = Words + Gap + TimeTag.Breadth, Tallness = 50, Gap = 10;

    readonly Label localizeRemainTime = new(Look.Body with { Size = 24, Align = TextAlign.Right })
    {
        Term = "Popup_VIPPass_TimeLeft", Anchors = Anchors.Left, X = Words / 2, Width = Words, Height = Tallness,
    };
    /// <summary>
    /// Half its own breadth inwards, so the tag ends flush with the right edge.
    /// </summary>
    readonly TimeTag timer = new() { Anchors = Anchors.Right, X = -TimeTag.Breadth / 2 };

    public static Rect Build(Anchors anchors, float x, float y)
    {
        var left = new PassTimeLeft();
        return new(Breadth, Tallness) { Anchors = anchors, X = x, Y = y, Components = { left }, Children = { left.localizeRemainTime, left.timer } };
    }

    public void Update() => GameUtils.SetLocalizedTimeFormat(timer.Text, (long)MNTimer.GetSeasonPassTime());
}
