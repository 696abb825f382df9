using System.Globalization;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// A field for the weight of one pattern of pieces: how often players who fall behind should get this pattern. The level stores the
/// weight, but the game doesn't use it yet.
/// </summary>
public sealed class MaptoolDynamicBalancePanelItem : Rect
{
    readonly TextField inputField = new(130, MaptoolLook.RowHeight);

    public MaptoolDynamicBalancePanelItem(string pattern) : base(330, MaptoolLook.RowHeight)
    {
        var row = MaptoolLook.Row(pattern, 120, inputField);
        row.Anchors = Anchors.Left;
        Children.Add(row);
    }

    /// <summary>The weight in the field, or 0 if the text there is no number.</summary>
    public float Value
    {
        get => float.TryParse(inputField.Text, CultureInfo.InvariantCulture, out float value) ? value : 0;
        set => inputField.Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
