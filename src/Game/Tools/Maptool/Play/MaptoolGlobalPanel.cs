using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>How fast things fall, as the board reckons.</summary>
public sealed class MaptoolGlobalPanel : Rect
{
    const float FieldWidth = 110;

    readonly TextField minVelocity = new(FieldWidth, MaptoolLook.RowHeight), velocity = new(FieldWidth, MaptoolLook.RowHeight),
        maxVelocity = new(FieldWidth, MaptoolLook.RowHeight), dropDelay = new(FieldWidth, MaptoolLook.RowHeight);

    public MaptoolGlobalPanel() : base(700, 0)
    {
        Components.Add(new GridLayout(345, MaptoolLook.RowHeight) { Spacing = 8, FitsHeight = true });
        Add("Min velocity", minVelocity, value => Global.MinVelocity = value);
        Add("Velocity", velocity, value => Global.Velocity = value);
        Add("Max velocity", maxVelocity, value => Global.MaxVelocity = value);
        Add("Drop delay, s", dropDelay, value => Global.DropDelay = value);
        Refresh();
    }

    /// <summary>The same numbers are shown elsewhere too.</summary>
    public Action? Changed { get; set; }

    public void Refresh()
    {
        Show(minVelocity, Global.MinVelocity);
        Show(velocity, Global.Velocity);
        Show(maxVelocity, Global.MaxVelocity);
        Show(dropDelay, Global.DropDelay);
    }

    static void Show(TextField field, float value) => field.Text = value.ToString(CultureInfo.InvariantCulture);

    void Add(string name, TextField field, Action<float> store)
    {
        Children.Add(MaptoolLook.Row(name, 190, field));
        field.Ended = text =>
        {
            if (float.TryParse(text, CultureInfo.InvariantCulture, out float value)) store(value);
            Refresh();
            Changed.Raise(this);
        };
    }
}
