using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Shows a text, its middle at the object's place.</summary>
public class TextRenderer : Visual
{
    string text = "";
    TextStyle style = Look.Body;
    Vector2 room;
    TextSprite? sprite;

    public TextRenderer() { }

    public TextRenderer(string text, TextStyle style)
    {
        this.text = text;
        this.style = style;
    }

    public string Text { get => text; set { if (text != value) { text = value; Changed(); } } }
    public TextStyle Style { get => style; set { if (style != value) { style = value; Changed(); } } }

    /// <summary>The width at which lines break and the size into which the text shrinks; 0 sets no limit.</summary>
    public Vector2 Room { get => room; set { if (room != value) { room = value; Changed(); } } }

    /// <summary>The size of the letters' box.</summary>
    public Vector2 TextSize => TextPainter.Measure(text, style, room.X, room.Y);

    protected internal override void Draw(Painter painter)
    {
        if (text == "") return;
        if (sprite == null || sprite.IsGone) sprite = TextPainter.Get(text, style, room.X, room.Y);
        painter.Sprite(sprite);
    }

    void Changed()
    {
        sprite = null;
        Picture.Changed();
    }
}
