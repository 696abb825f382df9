using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>The colours along the edges of a picture, evenly spread from below and from the left.</summary>
readonly ref struct EdgeColors(ReadOnlySpan<Color> left, ReadOnlySpan<Color> right, ReadOnlySpan<Color> below, ReadOnlySpan<Color> above)
{
    public ReadOnlySpan<Color> Left { get; } = left;
    public ReadOnlySpan<Color> Right { get; } = right;
    public ReadOnlySpan<Color> Below { get; } = below;
    public ReadOnlySpan<Color> Above { get; } = above;

    /// <param name="all">Two equal ones.</param>
    public static EdgeColors Plain(ReadOnlySpan<Color> all) => new(all, all, all, all);
}
