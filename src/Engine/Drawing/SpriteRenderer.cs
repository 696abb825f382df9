using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

public enum SpriteFill { Stretched, Sliced, Tiled }

/// <summary>Shows one sprite, at its own size or filling a given one.</summary>
public class SpriteRenderer : Visual
{
    Sprite? sprite;
    Vector2? size;
    SpriteFill fill;
    bool flipX;

    public SpriteRenderer() { }

    public SpriteRenderer(string spriteName) => Sprite = Sprites.Get(spriteName);

    public SpriteRenderer(Sprite? sprite) => Sprite = sprite;

    public Sprite? Sprite { get => sprite; set { if (sprite != value) { sprite = value; Picture.Changed(); } } }

    /// <summary>None is the sprite's own size.</summary>
    public Vector2? Size { get => size; set { if (size != value) { size = value; Picture.Changed(); } } }

    /// <summary>The size that is shown.</summary>
    public Vector2 Area => size ?? sprite?.Size ?? default;

    public SpriteFill Fill { get => fill; set { if (fill != value) { fill = value; Picture.Changed(); } } }
    public bool FlipX { get => flipX; set { if (flipX != value) { flipX = value; Picture.Changed(); } } }

    /// <summary>Shows a sprite by name; a name that does not exist changes nothing.</summary>
    public void Show(string spriteName)
    {
        if (Sprites.Get(spriteName) is { } found) Sprite = found;
    }

    protected internal override void Draw(Painter painter)
    {
        if (sprite == null) return;
        var area = size ?? sprite.Size;
        var corner = -sprite.Pivot * area;
        if (flipX)
        {
            corner.X += area.X;
            area.X = -area.X;
        }
        if (size == null || fill == SpriteFill.Stretched) painter.Sprite(sprite, corner, area);
        else if (fill == SpriteFill.Sliced) painter.Sliced(sprite, corner, area);
        else painter.Tiled(sprite, corner, area);
    }
}
