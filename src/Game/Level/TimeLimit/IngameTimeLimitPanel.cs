using Module_3Match;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>Shows how much is left of the minute, in a level against the clock.</summary>
public sealed class IngameTimeLimitPanel : IngameModePanel
{
    const float Minute = 60;

    readonly ProgressBar fillImage = new(190, 34) { Y = -26 };

    public Rect Build() => new(200, 110) { Name = "Time", Children = { fillImage, (text = new(Look.BigCount with { Size = 44 }, "00:00") { Y = 22 }) } };

    public override void UpdateState(int param)
    {
        base.UpdateState(param);
        fillImage.Fill(param / Minute);
    }
}
