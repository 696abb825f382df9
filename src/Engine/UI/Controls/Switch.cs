using Velmorra.Engine.Animation;

namespace Velmorra.Engine.UI;

/// <summary>A toggle whose knob slides from one side to the other.</summary>
public sealed class Switch : Toggle
{
    const float Way = 22.5f, Seconds = 0.16f;

    readonly Image lane = new("Switch_On") { Anchors = Anchors.Fill }, knob = new("Switch_Knob", 50, 55);

    public Switch() : base(null, 105, 60)
    {
        Children.Add(new Image("Switch_Off") { Anchors = Anchors.Fill });
        Children.Add(lane);
        Children.Add(knob);
        Settle();
    }

    float Side => IsSelected ? Way : -Way;

    /// <summary>Ends the knob's motion at once, so that a screen doesn't open with switches that are still moving.</summary>
    public void Settle()
    {
        Tweens.KillAll(knob);
        Tweens.KillAll(lane);
        knob.X = Side;
        lane.Alpha = IsSelected ? 1 : 0;
    }

    protected override void ShowSelection()
    {
        base.ShowSelection();
        Tweens.KillAll(knob);
        Tweens.KillAll(lane);
        knob.MoveXTo(Side, Seconds).With(Ease.OutQuad).Unscaled();
        lane.FadeTo(IsSelected ? 1 : 0, Seconds).Unscaled();
    }
}
