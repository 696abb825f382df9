/*
 * Puts the controls of the user interface on pages, one kind of control to a page. Each method
 * builds its controls and hands them to Page from UIPage, which stacks them in a column under a
 * title, with Row setting several side by side. Two pages also get an Acting component, whose
 * coroutine works a control by itself: one holds a button down and the other opens a list. The
 * controls these coroutines need are kept in local variables that the page and the steps share.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Velmorra.Gallery.UIPage;

namespace Velmorra.Gallery;

static class UIControls
{
    public static readonly GalleryScene[] Scenes =
    [
        new("ui/buttons", Buttons) { After = 0.3f },
        new("ui/choices", Choices),
        new("ui/grid", Grid),
        new("ui/images", Images),
        new("ui/list", OpenList),
        new("ui/labels", Labels) { After = 1.2f },
        new("ui/scroll", Scrolling),
    ];

    static SceneObject Buttons()
    {
        var count = new Label(Look.Headline, "Not clicked yet") { FitsText = true };
        int clicks = 0;
        // The working buttons all share this one handler and the counter it captures, so the
        // number is their total. The buttons that are switched off get no handler.
        void Click() => count.Text = $"Clicked {++clicks} times";
        var play = new Button(Look.Green, text: "Play") { Clicked = Click };
        var page = Page("Buttons",
            count,
            Row(play, new Button(Look.Blue, text: "Retry") { Icon = "Icon_Play", Clicked = Click }),
            Row(new Button(Look.Red, text: "Leave the level") { Clicked = Click },
                new Button(Look.Purple, text: "9,900") { Icon = "Icon_Coin", Clicked = Click }),
            Row(new Button(Look.Orange, text: "Not now") { Interactable = false },
                new Button(Look.Green, text: "+5") { Icon = "Icon_Life", Interactable = false }),
            Row(new Button(Look.Orange, 92, 100) { Icon = "Icon_Gear", Clicked = Click },
                new Button(Look.Blue, 92, 100) { Icon = "Icon_Mail", Clicked = Click },
                new Button(Look.Red, 72, 76) { Icon = "Icon_Close", Clicked = Click }),
            new Button(Look.Green, 460, 104, "Continue") { Clicked = Click });
        page.Components.Add(new Acting(Steps));
        return page;

        // The press comes at 0.1 seconds and the release at 0.35. The scene's After of 0.3 lies
        // between them, while the button is still down, so change these times together.
        IEnumerator<Wait> Steps(Acting player)
        {
            yield return Wait.Seconds(0.1f);
            Acting.Press(play);
            yield return Wait.Seconds(0.25f);
            Acting.Release(play);
        }
    }

    static SceneObject Grid()
    {
        // Four columns fill the width exactly: 4 * 120 + 3 * 16 + 2 * 6 = 540. FitsHeight lets the
        // content grow with its rows beyond the 860 of the view, which gives it something to
        // scroll.
        var shelf = new ScrollView(540, 860)
        {
            Content = { Components = { new GridLayout(120, 130) { Spacing = 16, Padding = new(6), FitsHeight = true } } },
        };
        // The icons are found by the start of their name, so an icon added to "ui" under such a
        // name turns up here without a change.
        foreach (string icon in Sprites.NamesIn("ui").Where(name => name.StartsWith("Icon_", StringComparison.Ordinal)))
            shelf.Content.Children.Add(new Button(Look.Blue, 120, 130) { Icon = icon });
        return Page("A grid", shelf);
    }

    /// <summary>
    /// The stars of 160 by 60 differ only in KeepsAspect, to compare a kept shape with a stretched
    /// one. The rows of parts vary first the direction of the reveal, then its amount.
    /// </summary>
    static SceneObject Images() => Page("Images",
        Row(new Image("Girl_Portrait", 120, 120), new Image("Icon_Star"),
            new Image("Icon_Star", 160, 60) { KeepsAspect = true }, new Image("Icon_Star", 160, 60)),
        Row(Part("Y", Reveal.Clockwise, 0.7f), Part("Y", Reveal.CounterClockwise, 0.7f), Part("Y", Reveal.FromLeft, 0.7f), Part("Y", Reveal.FromBottom, 0.7f)),
        Row([.. new[] { 0.1f, 0.35f, 0.6f, 0.85f }.Select(amount => Part("Disc_Moves", Reveal.Clockwise, amount))]),
        new Image("Board0_CellA", 512, 160) { Fill = SpriteFill.Tiled });

    static Image Part(string sprite, Reveal reveal, float amount) => new(sprite, 110, 110) { Reveal = reveal, Amount = amount };

    static SceneObject Choices()
    {
        var tabs = new ToggleGroup();
        // The three tabs share one group. Initializers run in the order written, so a tab has
        // joined the group before its IsSelected is set.
        Toggle Tab(string name, bool on = false) => new(Look.Orange, 168, 72, name) { OffSkin = Look.Groove, Group = tabs, IsSelected = on };
        return Page("Choices",
            Row(Tab("Day"), Tab("Week", on: true), Tab("Month")),
            Row(new Label(Look.Body, "Music") { FitsText = true }, new Switch(), new Label(Look.Body, "Sounds") { FitsText = true }, Switched()),
            Row(Toggle.CheckBox(), Ticked(), new Label(Look.Body, "Don't ask again") { FitsText = true }),
            new TextField(480, placeholder: "Your name"),
            new TextField(480) { Text = "Penelope" },
            Kinds());

        // Gives the second switch in its row the selected state, next to one left as it is
        // created.
        static Toggle Switched()
        {
            var toggle = new Switch();
            toggle.IsSelected = true;
            return toggle;
        }

        static Toggle Ticked()
        {
            var toggle = Toggle.CheckBox();
            toggle.IsSelected = true;
            return toggle;
        }
    }

    static SceneObject Labels()
    {
        const string speech =
            "Only <color=#e03a48>3</color> moves left! Use the <b>hammer</b>, or get <size=130%><color=#3fb02f>+5 moves</color></size> for 900 coins.";
        // The same marked-up speech is used for each alignment, so the line breaks can be
        // compared. The width is fixed and the height follows the text.
        Label Speech(TextAlign align) => new(Look.Body with { Align = align }, speech) { Width = 540, IsRich = true, FitsText = true };
        return Page("Labels",
            Speech(TextAlign.Center),
            Speech(TextAlign.Left),
            new Panel(Look.Groove, 560, 130)
            {
                Children =
                {
                    new Label(Look.Body with { Align = TextAlign.Left }, speech)
                    {
                        // Here the height is fixed as well, and VisibleLength limits how much of
                        // the speech is shown, as when it is being written out.
                        Width = 520, Height = 110, IsRich = true, VisibleLength = 38, Vertical = VerticalAlign.Top,
                    },
                },
            },
            new Label(Look.Body, "{name} sent you {count} lives") { FitsText = true }.With("name", "Anna").With("count", "5"),
            new Label(Look.Title, "A title that is too long for its room shrinks") { Width = 540, Height = 50 });
    }

    /// <summary>
    /// Builds a new list at each call, as Choices and OpenList each put one in their own page.
    /// Selected counts from 0, so 1 is "Hard".
    /// </summary>
    static DropDown Kinds() =>
        new(360, "Normal", "Hard", "Super hard", "Event", "League", "Tutorial", "Test", "Archive") { Selected = 1 };

    /// <summary>
    /// The list is kept in a variable so that the steps can click it once the page is running. The
    /// button below it shows how the open list lies over its neighbours.
    /// </summary>
    static SceneObject OpenList()
    {
        var list = Kinds();
        var page = Page("An open list", list, new Button(Look.Green, text: "Below"));
        page.Components.Add(new Acting(Steps));
        return page;

        IEnumerator<Wait> Steps(Acting player)
        {
            // The click waits a frame, so it doesn't fall in the same frame in which the steps
            // begin.
            yield return Wait.NextFrame;
            list.Click();
        }
    }

    static SceneObject Scrolling()
    {
        var list = new ScrollView(530, 800)
        {
            Content = { Components = { new VerticalLayout { Spacing = 12, Padding = new(5), FitsHeight = true } } },
        };
        // Twenty panels of 96 with 19 gaps of 12 and the padding come to 1920 + 228 + 10 = 2158,
        // well over the 800 that the view shows.
        for (int i = 1; i <= 20; i++)
            list.Content.Children.Add(new Panel(Look.Groove, 510, 96)
            {
                Children =
                {
                    new Image("Icon_Trophy", 64, 64) { Anchors = Anchors.Left, X = 52 },
                    new Label(Look.Body, $"Player {i}") { X = -40 },
                    new Button(Look.Green, 120, 68, "Help") { Anchors = Anchors.Right, X = -76 },
                },
            });
        // The bar is given the view it belongs to and the same height of 800, so the two line up
        // in the row.
        return Page("A scroll view", Row(list, new ScrollBar(list, 800)));
    }
}
