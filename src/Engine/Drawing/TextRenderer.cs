using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Shows a text, its middle at the object's place.</summary>
public class TextRenderer(string text, TextStyle style) : Visual
{
    TextSprite? sprite;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            sprite = null;
            Picture.Changed();
        }
    }

    /// <summary>The width at which lines break and the size into which the text shrinks; 0 sets no limit.</summary>
    public Vector2 Room { get; init; }

    protected internal override void Draw(Painter painter)
    {
        if (text == "") return;
        painter.Sprite(sprite = TextPainter.Show(sprite, text, style, Room.X, Room.Y));
    }
}
