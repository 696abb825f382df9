using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>What the editor's panels share: letters and rows that can be read on a full HD screen, and are no larger.</summary>
public static class MaptoolLook
{
    public const float RowHeight = 50;

    public static readonly TextStyle Text = Look.Body with { Size = 23, Align = TextAlign.Left, Wrap = false };
    public static readonly TextStyle Heading = Look.Headline with { Size = 26, Align = TextAlign.Left, Wrap = false };
    public static readonly TextStyle Note = Look.Small with { Size = 22, Align = TextAlign.Left };

    /// <summary>A name, and beside it what it names.</summary>
    public static Rect Row(string name, float nameWidth, params IEnumerable<Rect> controls)
    {
        var row = new Rect(0, RowHeight) { Components = { new HorizontalLayout { Spacing = 12, FitsWidth = true } } };
        row.Children.Add(new Label(Text, name) { Width = nameWidth, Height = RowHeight });
        foreach (var control in controls) row.Children.Add(control);
        return row;
    }
}
