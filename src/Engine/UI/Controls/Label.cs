using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

public enum VerticalAlign : byte { Middle, Top, Bottom }

/// <summary>
/// A text, given as it stands or by its localisation term. With a width it breaks into lines, and what is still too large
/// for the rectangle shrinks; without one it takes the room it needs.
/// </summary>
public partial class Label : Rect
{
    TextStyle style;
    bool fitsText, isRich;
    TextSprite? sprite;
    RichText? rich;

    public Label(TextStyle style, string text = "")
    {
        this.style = style;
        this.text = shown = text;
    }

    public TextStyle Style { get => style; set { if (style != value) { style = value; Changed(); } } }
    public VerticalAlign Vertical { get; set => Picture.Set(ref field, value); }

    /// <summary>The rectangle takes the height of the text, and its width too if it has none.</summary>
    public bool FitsText { get => fitsText; set { fitsText = value; Fit(); } }

    /// <summary>The text is another, or looks otherwise.</summary>
    internal Action? Reshaped { get; init; }

    /// <summary>Reads the tags of <see cref="Markup"/>. A rich text does not shrink.</summary>
    public bool IsRich { get => isRich; set { if (isRich != value) { isRich = value; Changed(); } } }

    /// <summary>Of a rich text, how many characters show; the others keep their room.</summary>
    public int VisibleLength { get; set => Picture.Set(ref field, value); } = int.MaxValue;

    /// <summary>The size of the letters in the rectangle's room.</summary>
    public Vector2 TextSize => Measure(Text, Width, fitsText ? 0 : Height);

    /// <summary>The size of the letters, which shrink until they fit; 0 if even the smallest ones don't.</summary>
    public float LetterSize
    {
        get
        {
            if (isRich) return style.Size;
            float height = fitsText ? 0 : Height;
            var block = new TextBlock(shown, style, Width, height);
            return block.Fits(Width, height) ? block.FontSize : 0;
        }
    }

    /// <summary>The width the text would take in one line.</summary>
    public float PreferredWidth => Measure(Text, 0, 0).X;

    protected internal override void Draw(Painter painter)
    {
        if (Text == "") return;
        if (isRich)
        {
            rich ??= new(shown, style, Width);
            var free = Size - rich.Size;
            rich.Draw(painter, new(Corner.X + Math.Min(0, free.X) * AlignShare.X, Corner.Y + free.Y * AlignShare.Y + rich.Size.Y), VisibleLength);
            return;
        }
        sprite = TextPainter.Show(sprite, shown, style, Width, fitsText ? 0 : Height);
        var room = Size - sprite.TextSize;
        painter.Sprite(sprite, Corner + room * AlignShare - (sprite.Size - sprite.TextSize) / 2, sprite.Size);
    }

    protected override void OnSizeChanged()
    {
        sprite = null;
        rich = null;
    }

    Vector2 AlignShare => new(
        style.Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f },
        Vertical switch { VerticalAlign.Top => 1, VerticalAlign.Bottom => 0, _ => 0.5f });

    Vector2 Measure(string text, float width, float height) =>
        isRich ? new RichText(text, style, width).Size : TextPainter.Measure(text, style, width, height);

    void Changed()
    {
        OnSizeChanged();
        Fit();
        Reshaped?.Invoke();
        Picture.Changed();
    }

    void Fit()
    {
        if (!fitsText) return;
        bool breaks = style.Wrap && Width > 0;
        var needed = Measure(Text, breaks ? Width : 0, 0);
        Size = new(breaks ? Width : needed.X, needed.Y);
    }
}
