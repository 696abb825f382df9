using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The number of the level, as it stands on a ribbon.</summary>
static class LevelTitle
{
    public static Label On(Skin ribbon, int level, float size, float y) =>
        new Label(ribbon.Text with { Size = size }) { Term = "Level_Title", Y = y }
            .With("level", level.ToString(CultureInfo.InvariantCulture));
}
