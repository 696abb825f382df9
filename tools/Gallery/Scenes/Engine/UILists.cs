/*
 * Shows a long list that snaps to its entries and a window that can be dragged and resized. Both
 * scenes build their tree first and then add an Acting component, whose coroutine plays the part
 * of the user. The steps hold on to the same view, title and corner that are in the tree, so their
 * drags reach the controls on show.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Gallery;

static class UILists
{
    /// <summary>
    /// Builds one entry of the list. The item is made first because its textID must be the very
    /// label that is shown; the assignment inside Children sets both at once. The panel doesn't
    /// catch touches, which leaves them to the list behind it.
    /// </summary>
    static readonly Template number = new("Number", static () =>
    {
        var item = new SampleDynamicContent();
        return new Panel(Look.Blue, 460, 110) { CatchesTouches = false, Components = { item }, Children = { (item.textID = new(Look.BigCount)) } };
    });

    public static readonly GalleryScene[] Scenes =
    [
        new("lists/numbers", Numbers) { After = 3 },
        new("lists/window", Window) { After = 1.5f },
    ];

    /// <summary>A list of numbers that is flicked and snaps to an entry, then jumps to another.</summary>
    static SceneObject Numbers()
    {
        var view = new ScrollView(520, 860);
        var numbers = new SampleDynamicContentPanel
        {
            arrangeType = ArrangeType.Vertical,
            contentPanel = view.Content,
            sampleContentPrefab = number,
            spacing = 12,
            isSnap = true,
            shrinkScale = 0.6f,
        };
        // The list's component sits on the viewport, while the entries go into view.Content, set
        // above as contentPanel.
        view.Viewport.Components.Add(numbers);
        var page = UIPage.Page("0 to 99", view);
        page.Components.Add(new Acting(Steps));
        return page;

        IEnumerator<Wait> Steps(Acting player)
        {
            // The drag waits a frame after the steps begin. The pause after it leaves the list
            // time to run out and snap before FocusItem sends it elsewhere.
            yield return Wait.NextFrame;
            yield return player.Drag(view, new(0, 300), 8);
            yield return Wait.Seconds(2.4f);
            numbers.FocusItem(42);
        }
    }

    /// <summary>A window that is moved by its title and resized by its corner.</summary>
    static SceneObject Window()
    {
        var window = new Panel(Look.Cream, 360, 300) { Y = 100 };
        // The height comes from the two negative margins, 28 + 42 = 70, which lay the ribbon
        // across the window's top edge. The 40 at either side makes it follow the window's width.
        var title = new Panel(Look.PinkRibbon, 0, 70)
        {
            Anchors = Anchors.TopEdge,
            Margins = new(40, -28, 40, -42),
            Children = { new Label(Look.PinkRibbon.Text, "Drag me") { Y = 4 } },
            Components = { new EventTrigger(), new FlexibleDraggableObject { Target = window } },
        };
        // Being anchored to the corner, the handle moves along as the window grows. The drag by
        // 200, -260 below takes 360 by 300 to 560 by 560, inside the limits given here.
        var corner = new Panel(Look.Orange, 56, 60)
        {
            Anchors = Anchors.BottomRight,
            X = -14,
            Y = 14,
            Children = { new Image("Icon_Arrow", 30, 30) { Rotation = -45, Y = 3 } },
            Components =
            {
                new EventTrigger(),
                new FlexibleResizeHandler
                {
                    Target = window, Type = HandlerType.BottomRight, MinimumDimmensions = new(260, 200), MaximumDimmensions = new(680, 900),
                },
            },
        };
        // The text is added before the title and the corner, so they lie over it.
        window.Children.Add(new Label(Look.Body, "The text breaks anew as the window takes another size.") { Anchors = Anchors.Fill, Margins = new(34, 50) });
        window.Children.Add(title);
        window.Children.Add(corner);
        // The window gets a canvas of its own instead of a UIPage, whose column layout would
        // decide its place.
        return new Rect
        {
            Layer = Layers.Screen,
            Components = { new Canvas(), new Acting(Steps) },
            Children = { new Image(Backdrop.SkyColor) { Anchors = Anchors.Fill }, window },
        };

        IEnumerator<Wait> Steps(Acting player)
        {
            yield return Wait.Seconds(0.2f);
            yield return player.Drag(title, new(-80, 180), 15);
            yield return Wait.Seconds(0.2f);
            yield return player.Drag(corner, new(200, -260), 15);
        }
    }
}
