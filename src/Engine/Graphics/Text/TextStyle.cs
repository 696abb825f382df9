namespace Velmorra.Engine.Graphics;

public enum FontWeight : byte { Regular, SemiBold, Bold, ExtraBold }

public enum TextAlign : byte { Left, Center, Right }

/// <summary>How a text looks. Lengths are in units. Styles with equal values count as the same style.</summary>
public sealed record TextStyle
{
    public FontWeight Weight { get; init; } = FontWeight.Bold;
    public float Size { get; init; } = 28;
    public TextAlign Align { get; init; } = TextAlign.Center;

    public Color Fill { get; init; } = Color.White;

    /// <summary>
    /// The colour at the bottom of each line, for letters with a gradient. <see cref="Fill"/> is the
    /// colour at the top. Null for letters in one colour.
    /// </summary>
    public Color? FillBottom { get; init; }

    /// <summary>The full width of the round stroke, half of which shows outside the letters.</summary>
    public float StrokeWidth { get; init; }
    public Color Stroke { get; init; } = Color.Black;

    /// <summary>How far the stroke is also drawn below the letters, which makes them look thick.</summary>
    public float StrokeDrop { get; init; }

    /// <summary>The colour of the shadow. There is no shadow if its alpha is 0.</summary>
    public Color Shadow { get; init; } = Color.Clear;
    public float ShadowDrop { get; init; } = 4;
    public float ShadowBlur { get; init; } = 3;

    public float LetterSpacing { get; init; }

    /// <summary>The distance from one line to the next, as a multiple of the font's size.</summary>
    public float LineHeight { get; init; } = 1.2f;

    /// <summary>Whether a text that is too wide is broken into lines. Otherwise it stays in one line and shrinks.</summary>
    public bool Wrap { get; init; } = true;

    /// <summary>The smallest share of its size that a text shrinks to when it has to fit.</summary>
    public float SmallestShare { get; init; } = 0.4f;
}
