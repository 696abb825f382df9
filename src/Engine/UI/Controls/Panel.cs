using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>A painted surface on which other controls stand: panels, ribbons, badges, grooves.</summary>
public class Panel : Rect
{
    Skin skin;

    public Panel(Skin skin, float width, float height) : base(width, height)
    {
        this.skin = skin;
        CatchesTouches = true;
    }

    public Skin Skin { get => skin; set { if (skin != value) { skin = value; Picture.Changed(); } } }

    protected internal override void Draw(Painter painter) => painter.Sliced(skin.Sprite, Corner, Size);
}
