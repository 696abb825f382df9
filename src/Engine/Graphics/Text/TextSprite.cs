using System.Numerics;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// A text as a sprite. Its pivot is the middle of the letters, without stroke and shadow. The sprite is removed when there is no
/// more room for it, or when the window's resolution changes. <see cref="TextPainter.Show"/> then returns a new one.
/// </summary>
public sealed class TextSprite(string text, Vector2 size, Vector2 textSize, int lineCount) : Sprite(text, size, new(0.5f))
{
    public Vector2 TextSize { get; } = textSize;
    public int LineCount { get; } = lineCount;
    public bool IsGone => Page == null;

    /// <summary>When the text was last drawn as part of a frame, in seconds of <see cref="Time.UnscaledNow"/>.</summary>
    public float ShownAt { get; set; }
}
