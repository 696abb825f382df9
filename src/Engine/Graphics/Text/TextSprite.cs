using System.Numerics;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// A drawn text. Its pivot is the middle of the letters' box, around which stroke and shadow reach out. When room runs out
/// or the density changes it loses its page, the picture is drawn anew, and who shows the text asks for it again.
/// </summary>
public sealed class TextSprite(string text, Vector2 size, Vector2 textSize, int lineCount) : Sprite(text, size, new(0.5f))
{
    public Vector2 TextSize { get; } = textSize;
    public int LineCount { get; } = lineCount;
    public bool IsGone => Page == null;

    /// <summary>The last time that a picture with it was drawn.</summary>
    public float ShownAt { get; set; }
}
