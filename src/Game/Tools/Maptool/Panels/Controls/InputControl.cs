using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// A field for a whole number. The user types the number or changes it with two buttons. Listeners only get numbers within
/// the bounds, even if the typed text is outside them.
/// </summary>
public sealed class InputControl : Rect
{
    const float StepWidth = 40;

    public InputControl(float width, bool hasSteps = true) : base(width, MaptoolLook.RowHeight)
    {
        Components.Add(new HorizontalLayout { Spacing = 2 });
        input = new(hasSteps ? width - 2 * StepWidth - 4 : width, MaptoolLook.RowHeight) { IntegerOnly = true, MaxLength = 11, Text = "0" };
        input.Changed += OnValueChanged;
        input.Ended += OnEndEdit;
        if (hasSteps) Children.Add(buttonPrev = Step(180, OnClickPrev));
        Children.Add(input);
        if (hasSteps) Children.Add(buttonNext = Step(0, OnClickNext));
    }

    public TextField input { get; }
    public Button? buttonPrev { get; }
    public Button? buttonNext { get; }
    public int minValue { get; set; } = -99999;
    public int maxValue { get; set; } = 99999;

    /// <summary>Called with each new number, also while it is being typed.</summary>
    public Action<int>? onValueChanged { get; set; }

    /// <summary>Called once the user has finished a number: typed it to the end, or changed it with a button.</summary>
    public Action<int>? onEndEdit { get; set; }

    /// <summary>The number as it was typed, even beyond the bounds. 0 if the text is no number.</summary>
    public int GetValue() => Read(input.Text) ?? 0;
    public int Value => GetValue();

    public void SetText(int num) => input.Text = Clamp(num).ToString(CultureInfo.InvariantCulture);

    /// <summary>Passes a new number on. A text that is no number becomes 0, so the field is never empty.</summary>
    void OnValueChanged(string text)
    {
        if (Read(text) is { } number) onValueChanged.Raise(this, Clamp(number));
        else input.Text = "0";
    }

    void OnEndEdit(string text)
    {
        if (Read(text) is { } number) onEndEdit.Raise(this, Clamp(number));
    }

    void OnClickPrev() => StepBy(-1);
    void OnClickNext() => StepBy(1);

    void StepBy(int step)
    {
        if (Read(input.Text) is not { } number) return;
        SetText((int)Math.Clamp((long)number + step, int.MinValue, int.MaxValue));
        OnEndEdit(input.Text);
    }

    int Clamp(int number) => Math.Max(minValue, Math.Min(maxValue, number));

    static int? Read(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    static Button Step(float rotation, Action clicked) => MaptoolLook.IconButton(Look.Blue, "Icon_Arrow", StepWidth, MaptoolLook.RowHeight, clicked, rotation);
}
