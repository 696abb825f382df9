using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Sets the colour of a label or picture from a text like "#rrggbb". Does nothing if the text isn't a colour.</summary>
public static class HexColor
{
    public static void ChangeColor(this Label text, string colorHex)
    {
        if (Color.TryParse(colorHex, out var color)) text.Style = text.Style with { Fill = color, FillBottom = null };
    }

    public static void ChangeColor(this Image image, string colorHex)
    {
        if (Color.TryParse(colorHex, out var color)) image.Color = color;
    }
}
