using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>The ribbon with the title of a popup, a page or a level.</summary>
public sealed class TitleRibbon : Panel
{
    public TitleRibbon(Skin look, float breadth) : base(look, breadth, 92)
    {
        Name = "Ribbon";
        Children.Add(Title = new(Words(look)) { Anchors = Anchors.Fill, Margins = new(24, 14, 24, 8) });
    }

    public Label Title { get; }

    /// <summary>Changes the ribbon's colour, and with it the outline of the title.</summary>
    public void Wear(Skin look) => (Skin, Title.Style) = (look, Words(look));

    static TextStyle Words(Skin look) => look.Text with { Size = 40 };
}
