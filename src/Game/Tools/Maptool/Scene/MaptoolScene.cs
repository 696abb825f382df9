/*
 * Builds the editor's tree of objects and stores in the MaptoolManager the parts that it later
 * switches or fills. The manager is made first, because the build functions write to its fields
 * and their callbacks hold on to it. Tabs and BesidePlay take the same place on the left: the
 * manager's ShowView activates one and deactivates the other, just as it does with the board being
 * edited and the board being played.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The editor's screen: the level in the middle, as wide as in the game, and panels on both sides.</summary>
public static class MaptoolScene
{
    /// <summary>
    /// The two sides take 2 * 762 of the width, which leaves 2276 - 1524 = 752 in the middle for
    /// the board area of 700 and the text line of 720.
    /// </summary>
    public static readonly Vector2 Size = new(2276, 1280);

    const float SideWidth = 762, TabRow = 62;

    internal static readonly Color Table = Color.Hex(0x46557c);

    public static SceneObject Build(GameJsonData[]? samples = null)
    {
        // The board has to exist before the panels do: Board puts it into the tree, and the goal
        // and lesson tabs take it in their constructors.
        var manager = new MaptoolManager { board = new(), samples = samples };
        manager.mapToolContainer = new("MapTool")
        {
            Children = { new SpriteRenderer(Solid.Sprite) { Size = Size, Color = Table, SortingOrder = -3000 }, Board(manager) },
        };
        manager.inGameContainer = MaptoolTestLevel.Build();
        // The children are built in the order written. The popup panel reads manager.testerPanel
        // at that moment, so it has to stay after the panels at the sides.
        var panels = new Rect
        {
            Name = "Panels",
            Components = { new Canvas() },
            Children = { (manager.editPanels = Tabs(manager)), (manager.playPanels = BesidePlay(manager)),
                AlwaysVisible(manager), Word(manager), (manager.popupPanel = new(manager.testerPanel)), Loading(manager) },
        };
        panels.SetLayer(Layers.Screen);
        return new("Maptool") { Components = { manager, manager.aiTester }, Children = { manager.mapToolContainer, manager.inGameContainer, panels } };
    }

    /// <summary>The area in the middle, into which the board's grid is fitted. A press anywhere in it is meant for the board.</summary>
    static Rect Board(MaptoolManager manager) => new(700, 1160)
    {
        Name = "BoardArea", CatchesTouches = true, Y = 30,
        Children = { new Rect(700, 1160) { Name = "Board", Components = { manager.board } } },
    };

    /// <summary>
    /// The line of text below the board, which says what a click does. During a test play it shows only messages, such as that the level
    /// was copied.
    /// </summary>
    static Label Word(MaptoolManager manager)
    {
        var line = new Label(Look.Count with { Size = 24, StrokeWidth = 5 }) { Name = "Word", Y = -580, Width = 720, Height = 40 };
        // The cursor is created after the tabs. That works because the Drops tab looks up
        // manager.cursor only when it has something to say, not while it is built.
        line.Components.Add(manager.cursor = new(manager, line));
        return line;
    }

    /// <summary>
    /// Fills the screen and catches touches while it is active, so that the panels can't be used in
    /// the meantime. It starts hidden.
    /// </summary>
    static Rect Loading(MaptoolManager manager) => manager.loading = new Image(Look.Dim)
    {
        Anchors = Anchors.Fill, CatchesTouches = true, Active = false,
        Children = { new Label(Look.BigCount, "One moment") },
    };

    static Rect Tabs(MaptoolManager manager)
    {
        var group = new ToggleGroup();
        var row = new Rect(SideWidth, TabRow) { Anchors = Anchors.Top, Y = -TabRow / 2, Components = { new HorizontalLayout { Spacing = 4, Along = 0.5f } } };
        // The height is 1280 - 62 - 12 = 1206 and the centre lies at 603 + 4 = 607, which leaves 4
        // free at the bottom and 8 below the row of tabs.
        var room = new Panel(Look.Cream, SideWidth, Size.Y - TabRow - 12) { Anchors = Anchors.Bottom, Y = (Size.Y - TabRow - 12) / 2 + 4 };
        foreach (var (mode, name, build) in MaptoolPlaces.Tabs)
        {
            var panel = build(manager);
            panel.Anchors = Anchors.Top;
            // With the pivot at the top edge, a panel that fits its height to its content grows
            // downwards and its top stays in place.
            panel.Pivot = new(0.5f, 1);
            panel.Y = -26;
            panel.Active = false;
            room.Children.Add(panel);
            var tab = new Toggle(Look.Orange, 120, TabRow, name) { OffSkin = Look.Blue, Group = group, Changed = isOn => panel.Active = isOn };
            manager.modeControlToggles.Add(mode, tab);
            row.Children.Add(tab);
        }
        // Each panel was hidden in the loop, so one tab has to be selected here for a panel to
        // show at the start.
        manager.modeControlToggles.Values.First().IsSelected = true;
        return new(SideWidth, Size.Y) { Name = "Tabs", Anchors = Anchors.Left, X = SideWidth / 2 + 4, Children = { row, room } };
    }

    /// <summary>The panel beside a test play, to change how fast pieces move, and to watch how the game helps the player.</summary>
    static Rect BesidePlay(MaptoolManager manager)
    {
        // Both panels edit the same Global values in different units: a drop delay of 0.25 in the
        // first is 250 in the second. Each one's Changed refreshes the other. Changed is raised
        // when an edit ends and not by Refresh, so the two don't call each other in a circle.
        var (speeds, times) = (new MaptoolGlobalPanel(), new IngameAnimationControlPanel());
        (speeds.Changed, times.Changed) = (times.Refresh, speeds.Refresh);
        var readout = new Label(MaptoolLook.Text) { Width = MaptoolPlaces.TabWidth, IsRich = true, FitsText = true };
        readout.Components.Add(new MaptoolDynamicBalanceCount(readout));
        return new Panel(Look.Cream, SideWidth, Size.Y - 12)
        {
            Name = "BesidePlay", Anchors = Anchors.Left, X = SideWidth / 2 + 4, Active = false,
            Children =
            {
                new Rect(MaptoolPlaces.TabWidth, Size.Y - 60)
                {
                    Components = { new VerticalLayout { Spacing = 20, Across = 0 } },
                    Children =
                    {
                        new Rect(MaptoolPlaces.TabWidth, 66)
                        {
                            // The two buttons fill the row exactly: 420 + 20 + 260 = 700.
                            Components = { new HorizontalLayout { Spacing = 20 } },
                            Children = { (manager.buttonEscape = new(manager)), new MaptoolButtonStop(manager) },
                        },
                        new Label(MaptoolLook.Heading, "Pace, in milliseconds") { Width = MaptoolPlaces.TabWidth, Height = 36 }, times,
                        new Label(MaptoolLook.Heading, "Pace, as the board reckons") { Width = MaptoolPlaces.TabWidth, Height = 36 }, speeds,
                        new Label(MaptoolLook.Heading, "Help for who falls behind") { Width = MaptoolPlaces.TabWidth, Height = 36 }, readout,
                    },
                },
            },
        };
    }

    static Rect AlwaysVisible(MaptoolManager manager)
    {
        // The order of MaptoolPlaces.AlwaysVisible is also the order from top to bottom. The list
        // is 762 - 44 = 718 wide, a little more than the 700 of its panels.
        var list = new Rect(SideWidth - 44, Size.Y - 60) { Components = { new VerticalLayout { Spacing = 18 } } };
        foreach (var build in MaptoolPlaces.AlwaysVisible) list.Children.Add(build(manager));
        return new Panel(Look.Cream, SideWidth, Size.Y - 12) { Name = "AlwaysVisible", Anchors = Anchors.Right, X = -SideWidth / 2 - 4, Children = { list } };
    }
}
