/*
 * Shows the popup frame by itself: each PopupFrame is built directly around a new Popup, without
 * PopupManager, so no opening steps run. Several and Tall only build frames. Both scenes then pass
 * through Dimmed, which puts them on a canvas above a room picture and a dim layer.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Gallery;

/// <summary>The variants of the frame in which popups stand.</summary>
static class PopupFrames
{
    public static readonly GalleryScene[] Scenes =
    [
        new("popups/frames", Several) { After = 0.8f },
        new("popups/frame tall", () => Dimmed(Tall())) { After = 0.8f },
    ];

    /// <summary>
    /// The order of the children matters: the room comes first, the dim layer covers it, and the
    /// frames come last so that they stay bright.
    /// </summary>
    static SceneObject Dimmed(params PopupFrame[] frames) => new Rect
    {
        Components = { new Canvas() },
        Children = { new Image("Room_Kitchen") { Anchors = Anchors.Fill }, new Image(Look.Dim) { Anchors = Anchors.Fill }, frames },
    };

    /// <summary>
    /// The heights and Y values are chosen together so that the frames don't touch. Around their
    /// centres they span 290 to 590, -150 to 230 and -620 to -200, which leaves gaps of 60 and 50.
    /// A taller frame needs new Y values for its neighbours.
    /// </summary>
    static SceneObject Several() => Dimmed(
        new PopupFrame(new Popup(), PopupFrame.Small, 300)
        {
            Y = 440,
            HasCross = true,
            Content = { Words("Small, with a cross and one button.") },
            Buttons = { new Button(Look.Blue, text: "Fine") },
        },
        new PopupFrame(new Popup(), PopupFrame.Medium, 380)
        {
            Y = 40,
            Ribbon = Look.BlueRibbon,
            Title = { Text = "Medium" },
            Content = { Words("A title on a ribbon, and two buttons.") },
            Buttons = { new Button(Look.Red, text: "Leave"), new Button(Look.Green, text: "Stay") },
        },
        new PopupFrame(new Popup(), PopupFrame.Wide, 420)
        {
            Y = -410,
            Ribbon = Look.GreenRibbon,
            Title = { Text = "Wide" },
            HasCross = true,
            Content =
            {
                new Image("Icon_Life", 130, 130) { X = -200 },
                new Label(Look.Body, "Pictures stand where the tree puts them, and a button can name its price.") { X = 75, Width = 400, Height = 140 },
            },
            Buttons = { new Button(Look.Green, text: "900") { Icon = "Icon_Coin" } },
        });

    static PopupFrame Tall()
    {
        // The content takes its height from its rows through FitsHeight, so rows can be added
        // without setting a size.
        var list = new ScrollView(580, 800)
        {
            Anchors = Anchors.Fill,
            Content = { Components = { new VerticalLayout { Spacing = 12, Padding = new(5), FitsHeight = true } } },
        };
        // Twelve rows of 96 with gaps of 12 and a padding of 5 need 1294 units, more than the
        // whole frame's 1100, so the list has something to scroll.
        for (int i = 1; i <= 12; i++)
            list.Content.Children.Add(new Panel(Look.Groove, 570, 96)
            {
                Children = { new Image("Icon_Trophy", 64, 64) { Anchors = Anchors.Left, X = 52 }, new Label(Look.Body, $"Player {i}") { X = -40 } },
            });
        return new PopupFrame(new Popup(), PopupFrame.Wide, 1100)
        {
            Title = { Text = "Tall" },
            HasCross = true,
            Content = { list },
            Buttons = { new Button(Look.Green, text: "Play") },
        };
    }

    static Label Words(string text) => new(Look.Body, text) { Anchors = Anchors.Fill };
}
