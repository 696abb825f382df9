using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Shows a whole texture or a part of it over its rectangle: a snapshot of the screen, a picture from the net.</summary>
public sealed class RawImage : Rect
{
    public RawImage() { }

    public RawImage(TexturePage? texture, float width, float height) : base(width, height) => Texture = texture;

    public TexturePage? Texture { get; set => Picture.Set(ref field, value); }
    public UvRect Part { get; set => Picture.Set(ref field, value); } = new(0, 0, 1, 1);

    protected internal override void Draw(Painter painter)
    {
        if (Texture != null) painter.Quad(Texture, Part, Corner, Size, painter.Tint(Color.White));
    }
}
