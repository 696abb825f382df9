using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Draws horizontal bands of a picture above and below the screen.</summary>
public sealed partial class Surround
{
    /// <summary>A part of a picture from one height on the screen to another, in its own breadth.</summary>
    /// <param name="first">Which line of the picture, 0 to 1 from its foot, lies at the bottom.</param>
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
            if (column > 0) DrawList.Join(indices[((column - 1) * 6)..], start + column * 2 - 2, start + column * 2, start + column * 2 + 1, start + column * 2 - 1);
        }
    }

    /// <summary>A picture on the screen, of which the part from Left to Right is seen.</summary>
    /// <param name="ExtraLeft">How much wider than the picture itself it is at the left: its colours are those of its edge.</param>
    /// <param name="ExtraRight">The same at the right.</param>
    readonly record struct Placed(Sprite Sprite, UvRect Uv, Vector2 Low, Vector2 High, float Left, float Right, float ExtraLeft = 0, float ExtraRight = 0)
    {
        public Placed Wider(UvRect uv, float left, float right) =>
            this with { Uv = uv, Left = Left - left, Right = Right + right, ExtraLeft = left, ExtraRight = right };

        /// <summary>How far up in the picture a height on the screen lies: 0 to 1.</summary>
        public float Share(float height) => (height - Low.Y) / (High.Y - Low.Y);

        /// <summary>The same from its left end.</summary>
        public float Part(float x) => (x - Low.X + ExtraLeft) / (High.X - Low.X + ExtraLeft + ExtraRight);

        /// <summary>Where a column of the mesh lies: the first and the last at the very ends, the others evenly over the picture.</summary>
        public float Across(int column, int last) =>
            column == 0 ? Left : column == last ? Right : Math.Clamp(float.Lerp(Low.X, High.X, (column - 1) / (last - 2f)), Left, Right);
    }
}
