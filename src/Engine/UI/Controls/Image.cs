using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>From which side an image is uncovered as <see cref="Image.Amount"/> grows, for bars and clocks.</summary>
public enum Reveal : byte { All, FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }

/// <summary>Shows a sprite over its rectangle.</summary>
public class Image : Rect
{
    Sprite? sprite;

    public Image() { }

    /// <summary>Shows a sprite at its own size.</summary>
    public Image(string spriteName) : this(Sprites.Get(spriteName)) { }

    public Image(Sprite? sprite)
    {
        Sprite = sprite;
        UseNativeSize();
    }

    public Image(string spriteName, float width, float height) : base(width, height) => Sprite = Sprites.Get(spriteName);

    public Image(Color color, float width = 0, float height = 0) : base(width, height)
    {
        sprite = Solid.Sprite;
        Color = color;
    }

    /// <summary>The sprite to show. If it has a border, only its middle is stretched.</summary>
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value) return;
            sprite = value;
            Fill = value is { Border: var border } && border != default ? SpriteFill.Sliced : SpriteFill.Stretched;
            Picture.Changed();
        }
    }

    public SpriteFill Fill { get; set => Picture.Set(ref field, value); }
    public Reveal Reveal { get; set => Picture.Set(ref field, value); }

    /// <summary>How much of the image is uncovered, 0 to 1. See <see cref="Reveal"/>.</summary>
    public float Amount { get; set => Picture.Set(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Shows the whole sprite undistorted in the middle of the rectangle.</summary>
    public bool KeepsAspect { get; set => Picture.Set(ref field, value); }

    /// <summary>Shows a sprite by name; a name that does not exist changes nothing.</summary>
    public void Show(string spriteName)
    {
        if (Sprites.Get(spriteName) is { } found) Sprite = found;
    }

    public void UseNativeSize()
    {
        if (sprite != null) Size = sprite.Size;
    }

    protected internal override void Draw(Painter painter)
    {
        if (sprite == null) return;
        var (corner, area) = (Corner, Size);
        if (KeepsAspect && sprite.Size is { X: > 0, Y: > 0 } own)
        {
            area = own * Math.Min(area.X / own.X, area.Y / own.Y);
            corner += (Size - area) / 2;
        }
        if (Reveal != Reveal.All) RevealedImage.Draw(painter, sprite, corner, area, Reveal, Amount);
        else painter.Fill(sprite, corner, area, Fill);
    }
}
