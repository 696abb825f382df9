/*
 * Dims the whole editor and shows one of two boxes on top, each closed by its OK button through
 * Hide. Both Show methods start with Hide, so one box replaces the other and a borrowed tester
 * panel goes back first. A non-null home marks the panel as borrowed, and Hide relies on it to
 * know whether there is anything to return.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A popup over the editor. It names the goals that ask for a wrong number, or shows the panel of the scripted players.</summary>
public sealed class MapToolPopup : Rect
{
    const float Wide = 900;

    readonly Rect AutoTester, ValidateChecker;

    /// <summary>
    /// The panel of the scripted players. The popup borrows it from its parent (home), and later puts it
    /// back at the same index (place).
    /// </summary>
    readonly Rect tester;
    SceneObject? home;
    int place;
    readonly Label txtValidate = new(MaptoolLook.Text with { Wrap = true }) { Width = Wide - 100, FitsText = true };

    public MapToolPopup(Rect tester)
    {
        this.tester = tester;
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
                new Label(MaptoolLook.Note with { Wrap = true }, "These goals ask for another number than the board and its sources hold. "
                    + "“Count” beside a goal takes what stands on the board. What only falls in has its number in the limits of “Drops”.")
                {
                    Width = Wide - 100, FitsText = true,
                },
                txtValidate,
                new Button(Look.Green, 200, 64, "OK") { Clicked = Hide },
            },
        });
        Children.Add(AutoTester = new Panel(Look.Cream, Wide, 0)
        {
            Components = { new VerticalLayout { Spacing = 20, Padding = new(50, 44), FitsHeight = true } },
            Children = { new Button(Look.Green, 200, 64, "OK") { Clicked = Hide } },
        });
    }

    public void Show_AutoTester()
    {
        // Without this, a second call in a row would record AutoTester as home, and the panel
        // would not return to its real parent.
        Hide();
        (home, place) = (tester.Parent, tester.SiblingIndex);
        Active = AutoTester.Active = true;
        tester.SetParent(AutoTester);
        // Index 0 puts the panel before the OK button in the vertical layout.
        tester.SiblingIndex = 0;
    }

    public void Show_ValidateChecker(string desc)
    {
        Hide();
        txtValidate.Text = desc.TrimEnd();
        Active = ValidateChecker.Active = true;
    }

    public void Hide()
    {
        // Null when nothing is borrowed, so Hide may be called before any Show, or twice. Clearing
        // home afterwards keeps a later call from moving the panel again.
        if (home != null)
        {
            tester.SetParent(home);
            tester.SiblingIndex = place;
            home = null;
        }
        Active = AutoTester.Active = ValidateChecker.Active = false;
    }
}
