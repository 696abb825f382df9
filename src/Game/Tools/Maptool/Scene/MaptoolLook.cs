using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Text styles and controls that the editor's panels share. They are just large enough to be read on a full HD screen.</summary>
public static class MaptoolLook
{
    public const float RowHeight = 50;

    public static readonly TextStyle Text = Look.Body with { Size = 23, Align = TextAlign.Left, Wrap = false };
    public static readonly TextStyle Heading = Look.Headline with { Size = 26, Align = TextAlign.Left, Wrap = false };
    public static readonly TextStyle Note = Look.Small with { Size = 23, Align = TextAlign.Left };

    /// <summary>A name with its controls beside it.</summary>
    public static Rect Row(string name, float nameWidth, params IEnumerable<Rect> controls)
    {
        var row = new Rect(0, RowHeight) { Pivot = new(0, 0.5f), Components = { new HorizontalLayout { Spacing = 12, FitsWidth = true } } };
        foreach (var part in controls.Prepend(new Label(Text, name) { Width = nameWidth, Height = RowHeight }))
        {
            // A grid may widen the row: its parts stay on the left.
            part.Anchors = Anchors.Left;
            row.Children.Add(part);
        }
        return row;
    }

    /// <summary>A button with only a picture on it.</summary>
    public static Button IconButton(Skin skin, string icon, float width, float height, Action clicked, float rotation = 0) => new(skin, width, height)
    {
        Clicked = clicked,
        Children = { new Image(icon, width * 0.55f, width * 0.55f) { Rotation = rotation, Y = 3 } },
    };

    /// <summary>A list that scrolls once it is longer than its room.</summary>
    public static Rect List(float width, float height, LayoutGroup layout, out Rect content)
    {
        const float barWidth = 18;
        var view = new ScrollView(width - barWidth, height) { Content = { Components = { layout } } };
        content = view.Content;
        return new(width, height) { Components = { new HorizontalLayout() }, Children = { view, new ScrollBar(view, height, barWidth) } };
    }

    /// <summary>Removes a row: it is hidden at once, so that the list closes up, and destroyed at the end of the frame.</summary>
    public static void Remove(Rect row)
    {
        row.Active = false;
        row.Destroy();
    }

    /// <summary>A button with a cross, to remove the row in which it stands. The next row then comes below the pointer.</summary>
    public static Button DeleteButton(Action clicked) => IconButton(Look.Red, "Icon_Close", 44, RowHeight, () =>
    {
        clicked();
        DoubleClick.Expect();
    });
}
