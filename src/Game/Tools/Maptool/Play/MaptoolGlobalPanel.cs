using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Fields for how fast pieces fall during a test play, in the board's own units.</summary>
public sealed class MaptoolGlobalPanel : Rect
{
    delegate ref float Constant();

    const float FieldWidth = 110;

    readonly TextField minVelocity = new(FieldWidth, MaptoolLook.RowHeight), velocity = new(FieldWidth, MaptoolLook.RowHeight),
        maxVelocity = new(FieldWidth, MaptoolLook.RowHeight), dropDelay = new(FieldWidth, MaptoolLook.RowHeight);

    public MaptoolGlobalPanel() : base(700, 0)
    {
        Components.Add(new GridLayout(345, MaptoolLook.RowHeight) { Spacing = 8, FitsHeight = true });
        Add("Min velocity", minVelocity, static () => ref Global.MinVelocity);
        Add("Velocity", velocity, static () => ref Global.Velocity);
        Add("Max velocity", maxVelocity, static () => ref Global.MaxVelocity);
        Add("Drop delay, s", dropDelay, static () => ref Global.DropDelay);
        Refresh();
    }

    /// <summary>Called after a change by the user. Another panel shows the same numbers too, and has to refresh.</summary>
    public Action? Changed { get; set; }

    public void Refresh()
    {
        Show(minVelocity, Global.MinVelocity);
        Show(velocity, Global.Velocity);
        Show(maxVelocity, Global.MaxVelocity);
        Show(dropDelay, Global.DropDelay);
    }

    static void Show(TextField field, float value) => field.Text = value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Stores a typed value in one of the board's constants.</summary>
    public void OnEndEdit(float value, ref float element)
    {
        element = value;
        Refresh();
        Changed.Raise(this);
    }

    void Add(string name, TextField field, Constant element)
    {
        Children.Add(MaptoolLook.Row(name, 190, field));
        field.Ended = text =>
        {
            if (float.TryParse(text, CultureInfo.InvariantCulture, out float value)) OnEndEdit(value, ref element());
            else Refresh();
        };
    }
}
