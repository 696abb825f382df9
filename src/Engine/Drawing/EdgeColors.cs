using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// The tints with which a picture is continued outside the screen. Each side has several, at equal
/// distances from below upwards or from left to right.
/// </summary>
readonly ref struct EdgeColors(ReadOnlySpan<Color> left, ReadOnlySpan<Color> right, ReadOnlySpan<Color> below, ReadOnlySpan<Color> above)
{
    public ReadOnlySpan<Color> Left { get; } = left;
    public ReadOnlySpan<Color> Right { get; } = right;
    public ReadOnlySpan<Color> Below { get; } = below;
    public ReadOnlySpan<Color> Above { get; } = above;

    /// <param name="all">The tint for all sides, given twice: a side needs at least two.</param>
    public static EdgeColors Plain(ReadOnlySpan<Color> all) => new(all, all, all, all);
}
