using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Shows a whole texture or a part of it over its rectangle: a snapshot of the screen, a picture from the net.</summary>
public sealed class RawImage : Rect
{
    TexturePage? texture;
    UvRect part = new(0, 0, 1, 1);

    public RawImage() { }

    public RawImage(TexturePage? texture, float width, float height) : base(width, height) => this.texture = texture;

    public TexturePage? Texture { get => texture; set { if (texture != value) { texture = value; Picture.Changed(); } } }
    public UvRect Part { get => part; set { if (part != value) { part = value; Picture.Changed(); } } }

    protected internal override void Draw(Painter painter)
    {
        if (texture != null) painter.Quad(texture, part, Corner, Size, painter.Tint(Color.White));
    }
}
