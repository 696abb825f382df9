using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Shows one sprite, at its own size or filling a given one.</summary>
public class SpriteRenderer : Visual
{
    public SpriteRenderer() { }

    public SpriteRenderer(string spriteName) => Sprite = Sprites.Get(spriteName);

    public SpriteRenderer(Sprite? sprite) => Sprite = sprite;

    public Sprite? Sprite { get; set => Picture.Set(ref field, value); }

    /// <summary>The size that the sprite fills. Null for the sprite's own size.</summary>
    public Vector2? Size { get; set => Picture.Set(ref field, value); }

    /// <summary>The size at which the sprite is shown, or zero without a sprite and a size.</summary>
    public Vector2 Area => Size ?? Sprite?.Size ?? default;

    public SpriteFill Fill { get; set => Picture.Set(ref field, value); }
    public bool FlipX { get; set => Picture.Set(ref field, value); }

    /// <summary>Shows a sprite by name; a name that does not exist changes nothing.</summary>
    public void Show(string spriteName)
    {
        if (Sprites.Get(spriteName) is { } found) Sprite = found;
    }

    protected internal override void Draw(Painter painter)
    {
        if (Sprite == null) return;
        var area = Area;
        var corner = -Sprite.Pivot * area;
        if (FlipX)
        {
            corner.X += area.X;
            area.X = -area.X;
        }
        painter.Fill(Sprite, corner, area, Size == null ? SpriteFill.Stretched : Fill);
    }
}
