using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Lies over the editor and says which goals are wrong.</summary>
public sealed class MapToolPopup : Rect
{
    const float Wide = 900;

    readonly Rect ValidateChecker;
    readonly Label txtValidate = new(MaptoolLook.Text with { Wrap = true }) { Width = Wide - 100, FitsText = true };

    public MapToolPopup()
    {
        Name = nameof(MapToolPopup);
        Anchors = Anchors.Fill;
        Active = false;
        Children.Add(new Image(Look.Dim) { Anchors = Anchors.Fill, CatchesTouches = true });
        Children.Add(ValidateChecker = new Panel(Look.Cream, Wide, 0)
        {
            Components = { new VerticalLayout { Spacing = 20, Padding = new(50, 44), FitsHeight = true } },
            Children =
            {
                new Label(Look.Headline, "The goals don't match the board") { Width = Wide - 100, Height = 44 },
                new Label(MaptoolLook.Note with { Wrap = true }, "These goals ask for another number than the board and its sources hold. “Count” beside a goal takes what the board has.") { Width = Wide - 100, FitsText = true },
                txtValidate,
                new Button(Look.Green, 200, 64, "OK") { Clicked = Hide },
            },
        });
    }

    public void Show_ValidateChecker(string desc)
    {
        txtValidate.Text = desc.TrimEnd();
        Active = ValidateChecker.Active = true;
    }

    public void Hide() => Active = ValidateChecker.Active = false;
}
