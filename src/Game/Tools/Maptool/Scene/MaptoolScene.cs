using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The editor's screen: the level in the middle, as wide as in the game, and panels on both sides.</summary>
public static class MaptoolScene
{
    public static readonly Vector2 Size = new(2276, 1280);

    const float SideWidth = 762, TabRow = 62;

    static readonly Color table = Color.Hex(0x46557c);

    public static SceneObject Build()
    {
        var board = new MaptoolBoard();
        var manager = new MaptoolManager { board = board };
        var panels = new Rect
        {
            Name = "Panels",
            Components = { new Canvas() },
            Children = { Tabs(manager), AlwaysVisible(manager), (manager.popupPanel = new()) },
        };
        panels.SetLayer(Layers.Screen);
        return new("Maptool")
        {
            Components = { manager },
            Children =
            {
                new SceneObject("MapTool")
                {
                    Children =
                    {
                        new SpriteRenderer(Solid.Sprite) { Size = Size, Color = table, SortingOrder = -3000 },
                        new Rect(700, 1120) { Name = "Board", Components = { board } },
                    },
                },
                panels,
            },
        };
    }

    static Rect Tabs(MaptoolManager manager)
    {
        var group = new ToggleGroup();
        var row = new Rect(SideWidth, TabRow) { Anchors = Anchors.Top, Y = -TabRow / 2, Components = { new HorizontalLayout { Spacing = 4, Along = 0.5f } } };
        var room = new Panel(Look.Cream, SideWidth, Size.Y - TabRow - 12) { Anchors = Anchors.Bottom, Y = (Size.Y - TabRow - 12) / 2 + 4 };
        foreach (var (mode, name, build) in MaptoolPlaces.Tabs)
        {
            var panel = build(manager);
            panel.Anchors = Anchors.Top;
            panel.Pivot = new(0.5f, 1);
            panel.Y = -26;
            panel.Active = false;
            room.Children.Add(panel);
            var tab = new Toggle(Look.Orange, 120, TabRow, name) { OffSkin = Look.Blue, Group = group, Changed = isOn => panel.Active = isOn };
            manager.modeControlToggles.Add(mode, tab);
            row.Children.Add(tab);
        }
        manager.modeControlToggles.Values.First().IsSelected = true;
        return new(SideWidth, Size.Y) { Name = "Tabs", Anchors = Anchors.Left, X = SideWidth / 2 + 4, Children = { row, room } };
    }

    static Rect AlwaysVisible(MaptoolManager manager)
    {
        var list = new Rect(SideWidth - 44, Size.Y - 60) { Components = { new VerticalLayout { Spacing = 18 } } };
        foreach (var build in MaptoolPlaces.AlwaysVisible) list.Children.Add(build(manager));
        return new Panel(Look.Cream, SideWidth, Size.Y - 12) { Name = "AlwaysVisible", Anchors = Anchors.Right, X = -SideWidth / 2 - 4, Children = { list } };
    }
}
