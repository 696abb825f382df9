using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

public enum VerticalAlign : byte { Middle, Top, Bottom }

/// <summary>
/// Shows a text, which is given directly or as the name of a localised text. If the label has a width, the text breaks into
/// lines, unless its style forbids that, and shrinks if it is still too large. Without a width, the text takes the room
/// that it needs.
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

    /// <summary>
    /// Whether the rectangle takes the height of the text. It takes the width too if the label has none, or if the text may
    /// not break into lines.
    /// </summary>
    public bool FitsText { get => fitsText; set { fitsText = value; Fit(); } }

    /// <summary>Called when the text or its style has changed. A button then moves its icon.</summary>
    internal Action? Reshaped { get; init; }

    /// <summary>Whether the text may have the tags of <see cref="Markup"/>. Such a text does not shrink.</summary>
    public bool IsRich { get => isRich; set { if (isRich != value) { isRich = value; Changed(); } } }

    /// <summary>How many characters of a rich text are shown, as it appears letter by letter. The others keep their room.</summary>
    public int VisibleLength { get; set => Picture.Set(ref field, value); } = int.MaxValue;

    /// <summary>The room that the text takes within the rectangle, after it has shrunk to fit.</summary>
    public Vector2 TextSize => Measure(Text, Width, fitsText ? 0 : Height);

    /// <summary>The font size after the text has shrunk to fit the rectangle; 0 if even the smallest letters don't fit.</summary>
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
