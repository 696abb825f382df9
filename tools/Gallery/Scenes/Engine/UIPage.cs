using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Gallery;

/// <summary>The page on which scenes of the user interface show their parts.</summary>
static class UIPage
{
    /// <summary>A panel with a title and its parts one below the other.</summary>
    public static Rect Page(string title, params Rect[] parts) => new()
    {
        Components = { new Canvas() },
        Children =
        {
            new Image(Backdrop.SkyColor) { Anchors = Anchors.Fill },
            new Panel(Look.Cream, 640, 1060) { Y = -20, Children = { Column(parts) } },
            Ribbon(title, 510),
        },
    };

    public static Panel Ribbon(string title, float y) => new(Look.PinkRibbon, 400, 76)
    {
        Y = y,
        Children = { new Label(Look.PinkRibbon.Text, title) { Y = 4 } },
    };

    public static Rect Row(params Rect[] parts) => new()
    {
        Components = { new HorizontalLayout { Spacing = 24, FitsWidth = true, FitsHeight = true } },
        Children = { parts },
    };

    static Rect Column(Rect[] parts) => new()
    {
        Anchors = Anchors.Fill,
        Margins = new(30, 70),
        Components = { new VerticalLayout { Spacing = 24 } },
        Children = { parts },
    };
}
