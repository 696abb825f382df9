using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// The colours in which a picture is continued outside the screen, on each of the four sides. They
/// lie at equal distances along the side, counted from below or from the left.
/// </summary>
readonly ref struct EdgeColors(ReadOnlySpan<Color> left, ReadOnlySpan<Color> right, ReadOnlySpan<Color> below, ReadOnlySpan<Color> above)
{
    public ReadOnlySpan<Color> Left { get; } = left;
    public ReadOnlySpan<Color> Right { get; } = right;
    public ReadOnlySpan<Color> Below { get; } = below;
    public ReadOnlySpan<Color> Above { get; } = above;

    /// <param name="all">The colour for all sides, given twice: a side needs at least two colours.</param>
    public static EdgeColors Plain(ReadOnlySpan<Color> all) => new(all, all, all, all);
}
