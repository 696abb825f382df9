using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Fields for the pace of a test play, in whole numbers: speeds in the board's units, delays in milliseconds.</summary>
public sealed class IngameAnimationControlPanel : Rect
{
    const float Milli = 0.001f;

    readonly List<(InputControl Control, Func<int> Value)> inputs = [];

    public IngameAnimationControlPanel() : base(700, 0)
    {
        Components.Add(new GridLayout(345, MaptoolLook.RowHeight) { Spacing = 8, FitsHeight = true });
        Add("Min velocity", () => (int)Global.MinVelocity, value => Global.MinVelocity = value);
        Add("Acceleration", () => (int)Global.Velocity, value => Global.Velocity = value);
        Add("Max velocity", () => (int)Global.MaxVelocity, value => Global.MaxVelocity = value);
        Add("Drop delay", () => InMilli(Global.DropDelay), value => Global.DropDelay = value * Milli);
        Add("Match delay", () => InMilli(Global.MatchDelay), value => Global.MatchDelay = value * Milli);
        Add("Swap time", () => InMilli(Global.SwapDuration), value => Global.SwapDuration = value * Milli);
        Add("Merge time", () => InMilli(Global.MergeDuration), value => Global.MergeDuration = value * Milli);
        Refresh();
    }

    /// <summary>Called after a change by the user. Another panel shows some of the numbers too, and has to refresh.</summary>
    public Action? Changed { get; set; }

    public void Refresh()
    {
        foreach (var (control, value) in inputs) control.SetText(value());
    }

    static int InMilli(float seconds) => (int)(seconds * 1000);

    void Add(string name, Func<int> value, Action<int> store)
    {
        var control = new InputControl(190) { minValue = 0, maxValue = 99999 };
        control.onEndEdit += number =>
        {
            store(number);
            Changed.Raise(this);
        };
        inputs.Add((control, value));
        Children.Add(MaptoolLook.Row(name, 140, control));
    }
}
