using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Draws horizontal bands of a picture above and below the screen.</summary>
public sealed partial class Surround
{
    /// <summary>Draws a part of a picture between two heights on the screen, as wide as the picture is there.</summary>
    /// <param name="first">The line of the picture that lies at the bottom: 0 for its lower edge, 1 for its upper edge.</param>
    /// <param name="last">The line that lies at the top. If it is the same one, that line is stretched over the whole height.</param>
    void Band(in DrawState state, in Placed place, float bottom, float top, float first, float last, ReadOnlySpan<Color> colors)
    {
        if (bottom >= top) return;
        var uv = place.Uv;
        float low = float.Lerp(uv.Bottom, uv.Top, first), high = float.Lerp(uv.Bottom, uv.Top, last);
        int lastColumn = colors.Length + 1;
        List.Reserve(state, 2 * (lastColumn + 1), 6 * lastColumn, out var vertices, out var indices, out int start);
        for (int column = 0; column <= lastColumn; column++)
        {
            float x = place.Across(column, lastColumn), u = float.Lerp(uv.Left, uv.Right, place.Part(x));
            uint color = colors[Math.Clamp(column - 1, 0, colors.Length - 1)].Packed;
            vertices[column * 2] = new(new Vector2(x, bottom) + Screen.Margin, new(u, low), color);
            vertices[column * 2 + 1] = new(new Vector2(x, top) + Screen.Margin, new(u, high), color);
            if (column > 0)
                DrawList.Join(indices[((column - 1) * 6)..],
                    start + column * 2 - 2, start + column * 2, start + column * 2 + 1, start + column * 2 - 1);
        }
    }

    /// <summary>Where a picture lies on the screen. Only its part from Left to Right is visible.</summary>
    /// <param name="ExtraLeft">
    /// How much further than the picture its continuation reaches at the left. That part has the colour of the picture's left edge.
    /// </param>
    /// <param name="ExtraRight">How much further the continuation reaches at the right.</param>
    readonly record struct Placed(Sprite Sprite, UvRect Uv, Vector2 Low, Vector2 High, float Left, float Right, float ExtraLeft = 0, float ExtraRight = 0)
    {
        public Placed Wider(UvRect uv, float left, float right) =>
            this with { Uv = uv, Left = Left - left, Right = Right + right, ExtraLeft = left, ExtraRight = right };

        /// <summary>Converts a height on the screen to a height in the picture, from 0 (its lower edge) to 1 (its upper edge).</summary>
        public float Share(float height) => (height - Low.Y) / (High.Y - Low.Y);

        /// <summary>
        /// Converts an x on the screen to a position in the picture with its continuation, from 0 (the left edge) to 1 (the right edge).
        /// </summary>
        public float Part(float x) => (x - Low.X + ExtraLeft) / (High.X - Low.X + ExtraLeft + ExtraRight);

        /// <summary>
        /// The x of a column of the mesh. The first and the last column lie at the ends of the visible
        /// part, the others at equal distances over the picture.
        /// </summary>
        public float Across(int column, int last) =>
            column == 0 ? Left : column == last ? Right : Math.Clamp(float.Lerp(Low.X, High.X, (column - 1) / (last - 2f)), Left, Right);
    }
}
