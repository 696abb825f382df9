using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

public enum VerticalAlign : byte { Middle, Top, Bottom }

/// <summary>
/// A text, given as it stands or by its localisation term. With a width it breaks into lines, and what is still too large
/// for the rectangle shrinks; without one it takes the room it needs.
/// </summary>
public class Label : Rect
{
    TextStyle style;
    string text = "", shown = "";
    string? term;
    VerticalAlign vertical;
    bool fitsText;
    int language = -1;
    TextSprite? sprite;
    Dictionary<string, string>? parameters;

    public Label(TextStyle style, string text = "")
    {
        this.style = style;
        this.text = shown = text;
    }

    public TextStyle Style { get => style; set { if (style != value) { style = value; Changed(); } } }

    /// <summary>What is shown. Setting it takes the label off its term.</summary>
    public string Text
    {
        get
        {
            if (language != Texts.Version) Translate();
            return shown;
        }
        set
        {
            if (term == null && text == value) return;
            term = null;
            text = value;
            Translate();
        }
    }

    /// <summary>The name of a localised text, which follows the language.</summary>
    public string? Term
    {
        get => term;
        set
        {
            if (term == value) return;
            term = value;
            Translate();
        }
    }

    public VerticalAlign Vertical { get => vertical; set { if (vertical != value) { vertical = value; Picture.Changed(); } } }

    /// <summary>The rectangle takes the height of the text, and its width too if it has none.</summary>
    public bool FitsText
    {
        get => fitsText;
        set
        {
            fitsText = value;
            Fit();
        }
    }

    /// <summary>The size of the letters in the rectangle's room.</summary>
    public Vector2 TextSize => TextPainter.Measure(Text, style, Width, fitsText ? 0 : Height);

    /// <summary>The width the text would take in one line.</summary>
    public float PreferredWidth => TextPainter.Measure(Text, style).X;

    /// <summary>Fills in "{name}" wherever it stands in the text.</summary>
    public Label With(string name, string value)
    {
        parameters ??= [];
        if (parameters.TryGetValue(name, out var old) && old == value) return this;
        parameters[name] = value;
        Translate();
        return this;
    }

    protected internal override void Draw(Painter painter)
    {
        if (Text == "") return;
        if (sprite == null || sprite.IsGone) sprite = TextPainter.Get(shown, style, Width, fitsText ? 0 : Height);
        painter.Sprite(sprite, Corner + TextOffset(sprite.TextSize) - (sprite.Size - sprite.TextSize) / 2, sprite.Size);
    }

    protected override void OnSizeChanged() => sprite = null;

    Vector2 TextOffset(Vector2 letters)
    {
        var free = Size - letters;
        float x = style.Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f };
        float y = vertical switch { VerticalAlign.Top => 1, VerticalAlign.Bottom => 0, _ => 0.5f };
        return free * new Vector2(x, y);
    }

    void Translate()
    {
        language = Texts.Version;
        shown = term == null ? text : Texts.Get(term);
        foreach (var (name, value) in parameters ?? []) shown = shown.Replace($"{{{name}}}", value, StringComparison.Ordinal);
        Changed();
    }

    void Changed()
    {
        sprite = null;
        Fit();
        Picture.Changed();
    }

    void Fit()
    {
        if (!fitsText) return;
        var needed = TextPainter.Measure(shown, style, style.Wrap ? Width : 0);
        Size = new(style.Wrap && Width > 0 ? Width : needed.X, needed.Y);
    }
}
