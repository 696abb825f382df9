using System.Globalization;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>How often one pattern is made.</summary>
public sealed class MaptoolDynamicBalancePanelItem : Rect
{
    readonly TextField inputField = new(130, MaptoolLook.RowHeight);

    public MaptoolDynamicBalancePanelItem(string pattern) : base(330, MaptoolLook.RowHeight)
    {
        var row = MaptoolLook.Row(pattern, 120, inputField);
        row.Anchors = Anchors.Left;
        Children.Add(row);
    }

    /// <summary>0 for a text that is no number.</summary>
    public float Value
    {
        get => float.TryParse(inputField.Text, CultureInfo.InvariantCulture, out float value) ? value : 0;
        set => inputField.Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
