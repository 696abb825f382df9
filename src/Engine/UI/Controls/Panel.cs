using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>A painted surface on which other controls stand: panels, ribbons, badges, grooves.</summary>
public class Panel : Rect
{
    public Panel(Skin skin, float width, float height) : base(width, height)
    {
        Skin = skin;
        CatchesTouches = true;
    }

    public Skin Skin
    {
        get;
        set
        {
            Picture.Set(ref field, value);
            // Asking for the sprite starts to draw it now, so that it is ready when the panel is seen.
            _ = value.Sprite;
        }
    }

    protected internal override void Draw(Painter painter) => painter.Sliced(Skin.Sprite, Corner, Size);
}
