using Modules;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Counts down to the end of the month, and with it of the pass.</summary>
sealed class PassTimeLeft : Component, IUpdate
{
    const float Breadth = 440, Tallness = 40;

    readonly Label localizeRemainTime = new(Look.Body with { Size = 24, Align = TextAlign.Right }) { Term = "Popup_VIPPass_TimeLeft", X = -Breadth / 4 - 6, Width = Breadth / 2, Height = Tallness };
    readonly Label txtTimer = new(Look.Headline with { Size = 28, Align = TextAlign.Left }) { X = Breadth / 4 + 6, Width = Breadth / 2, Height = Tallness };

    public static Rect Build(Anchors anchors, float x, float y)
    {
        var left = new PassTimeLeft();
        return new(Breadth, Tallness) { Anchors = anchors, X = x, Y = y, Components = { left }, Children = { left.localizeRemainTime, left.txtTimer } };
    }

    public void Update() => GameUtils.SetLocalizedTimeFormat(txtTimer, (long)MNTimer.GetSeasonPassTime());
}
