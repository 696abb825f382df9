/*
 * Shows the basic controls on plain pages: buttons, images and a scroll view. Each scene method
 * creates its controls and hands them to Page, which stacks them from top to bottom on a panel
 * with a titled ribbon. Row groups several controls side by side, so that Page treats them as one
 * part.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Gallery;

static class UIControls
{
    public static readonly GalleryScene[] Scenes =
    [
        new("ui/buttons", Buttons),
        new("ui/images", Images),
        new("ui/scroll", Scrolling),
    ];

    static SceneObject Buttons()
    {
        var count = new Label(Look.Headline, "Not clicked yet") { FitsText = true };
        int clicks = 0;
        // All the active buttons share this function, and with it one label and one counter, so
        // the label shows the sum of all clicks. The counter is a local variable, so a newly built
        // scene starts from zero. It is raised before the text is made: the first click gives
        // "Clicked 1 times".
        void Click() => count.Text = $"Clicked {++clicks} times";
        return Page("Buttons",
            count,
            Row(new Button(Look.Green, text: "Play") { Clicked = Click }, new Button(Look.Blue, text: "Retry") { Icon = "Icon_Retry", Clicked = Click }),
            Row(new Button(Look.Red, text: "Leave the level") { Clicked = Click }, new Button(Look.Purple, text: "9,900") { Icon = "Icon_Coin", Clicked = Click }),
            Row(new Button(Look.Orange, text: "Not now") { Interactable = false }, new Button(Look.Green, text: "+5") { Icon = "Icon_Life", Interactable = false }),
            Row(new Button(Look.Orange, 92, 100) { Icon = "Icon_Gear", Clicked = Click }, new Button(Look.Blue, 92, 100) { Icon = "Icon_Home", Clicked = Click },
                new Button(Look.Red, 72, 76) { Icon = "Icon_Close", Clicked = Click }),
            new Button(Look.Green, 460, 104, "Continue") { Clicked = Click });
    }

    /// <summary>
    /// The star appears at its own size, then in a box of 160 by 60 with its proportions kept, then
    /// stretched to that box. The next rows compare four directions of Reveal at the same amount,
    /// 0.7, and one direction at amounts from 0.1 to 0.85. The last image repeats its sprite over
    /// an area of 512 by 160.
    /// </summary>
    static SceneObject Images() => Page("Images",
        Row(new Image("Girl_Portrait", 120, 120), new Image("Icon_Star"), new Image("Icon_Star", 160, 60) { KeepsAspect = true }, new Image("Icon_Star", 160, 60)),
        Row([.. new[] { Reveal.Clockwise, Reveal.CounterClockwise, Reveal.FromLeft, Reveal.FromBottom }.Select(r => new Image("Y", 110, 110) { Reveal = r, Amount = 0.7f })]),
        Row([.. new[] { 0.1f, 0.35f, 0.6f, 0.85f }.Select(a => new Image("Disc_Moves", 110, 110) { Reveal = Reveal.Clockwise, Amount = a })]),
        new Image("Board0_CellA", 512, 160) { Fill = Engine.Drawing.SpriteFill.Tiled });

    static SceneObject Scrolling()
    {
        // Has to fit into Page's panel: 640 by 1060 less margins of 30 and 70 on each side leaves
        // 580 by 920.
        var list = new ScrollView(560, 800)
        {
            Content = { Components = { new VerticalLayout { Spacing = 12, Padding = new(10), FitsHeight = true } } },
        };
        // Twenty rows of 96 with gaps of 12 and a padding of 10 need 2168 units, well over the 800
        // of the view, so most rows are reached only by scrolling. In each row the button is 120
        // wide with its centre 76 from the right edge, which leaves 16 free beside it.
        for (int i = 1; i <= 20; i++)
            list.Content.Children.Add(new Panel(Look.Groove, 530, 96)
            {
                Children =
                {
                    new Image("Icon_Trophy", 64, 64) { Anchors = Anchors.Left, X = 52 },
                    new Label(Look.Body, $"Player {i}") { X = -40 },
                    new Button(Look.Green, 120, 68, "Help") { Anchors = Anchors.Right, X = -76 },
                },
            });
        return Page("A scroll view", list);
    }

    /// <summary>A panel with a title and its parts one below the other.</summary>
    static Rect Page(string title, params Rect[] parts) => new()
    {
        Components = { new Canvas() },
        Children =
        {
            new Image(Color.Hex(0x9fd4ec)) { Anchors = Anchors.Fill },
            new Panel(Look.Cream, 640, 1060) { Y = -20, Children = { new Rect { Anchors = Anchors.Fill, Margins = new(30, 70), Components = { new VerticalLayout { Spacing = 24 } }, Children = { parts } } } },
            new Panel(Look.PinkRibbon, 400, 76) { Y = 510, Children = { new Label(Look.PinkRibbon.Text, title) { Y = 4 } } },
        },
    };

    /// <summary>
    /// The row takes its width and height from its parts, which gives the vertical layout of Page a
    /// size to stack it by.
    /// </summary>
    static Rect Row(params Rect[] parts) => new()
    {
        Components = { new HorizontalLayout { Spacing = 24, FitsWidth = true, FitsHeight = true } },
        Children = { parts },
    };
}
