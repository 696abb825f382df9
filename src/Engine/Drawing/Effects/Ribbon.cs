using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// One point of a ribbon. Its position and width are in screen units. <c>Along</c> tells which part
/// of the ribbon's picture lies there, from the left end (0) to the right end (1).
/// </summary>
record struct RibbonPoint(Vector2 Place, float HalfWidth, uint Color, float Along);

/// <summary>Draws a band through a row of points, without gaps at the corners. Lines and trails are drawn in this way.</summary>
static class Ribbon
{
    const float LongestCorner = 2;
    static RibbonPoint[] points = new RibbonPoint[64];

    /// <summary>Returns the buffer for the points of the next ribbon. All ribbons share one buffer.</summary>
    public static Span<RibbonPoint> Begin(int count)
    {
        if (count > points.Length) points = new RibbonPoint[count * 2];
        return points.AsSpan(0, count);
    }

    /// <summary>The factor that turns the width of a line into half its width on the screen.</summary>
    public static float HalfUnit(in Matrix3x2 toScreen) => MathF.Sqrt(MathF.Abs(toScreen.GetDeterminant())) / 2;

    /// <summary>
    /// Draws a band through the points, with the sprite stretched along it. Without a sprite the band has a
    /// plain colour and soft edges. The last point of a closed band must lie on the first.
    /// </summary>
    public static void Draw(Painter painter, Sprite? sprite, ReadOnlySpan<RibbonPoint> points, bool isClosed = false)
    {
        var page = sprite == null ? Solid.Page : sprite.Page;
        if (points.Length < 2 || page == null) return;
        int rows = sprite == null ? 4 : 2;
        painter.Mesh(page, points.Length * rows, (points.Length - 1) * (rows - 1) * 6, out var vertices, out var indices, out int first);
        for (int i = 0; i < points.Length; i++)
        {
            ref readonly var point = ref points[i];
            var before = i > 0 ? points[i - 1].Place : isClosed ? points[^2].Place : point.Place;
            var after = i < points.Length - 1 ? points[i + 1].Place : isClosed ? points[1].Place : point.Place;
            var across = Across(point.Place - before, after - point.Place);
            if (sprite == null) Plain(point, across, vertices.Slice(i * 4, 4));
            else Pictured(point, across, sprite.Uv, vertices.Slice(i * 2, 2));
        }
        for (int i = 0; i < points.Length - 1; i++)
            for (int row = 0; row < rows - 1; row++)
            {
                int corner = first + i * rows + row;
                var quad = indices.Slice((i * (rows - 1) + row) * 6, 6);
                quad[0] = corner;
                quad[1] = quad[3] = corner + rows;
                quad[2] = quad[5] = corner + 1;
                quad[4] = corner + rows + 1;
            }
    }

    static void Pictured(in RibbonPoint point, Vector2 across, UvRect uv, Span<Vertex> row)
    {
        float u = uv.Left + (uv.Right - uv.Left) * point.Along;
        row[0] = new(point.Place - across * point.HalfWidth, new(u, uv.Bottom), point.Color);
        row[1] = new(point.Place + across * point.HalfWidth, new(u, uv.Top), point.Color);
    }

    static void Plain(in RibbonPoint point, Vector2 across, Span<Vertex> row)
    {
        float soft = 0.6f / Screen.Density, inner = Math.Max(0, point.HalfWidth - soft), outer = point.HalfWidth + soft;
        uint clear = point.Color & 0xffffff;
        var uv = new Vector2(Solid.Uv.Left, Solid.Uv.Top);
        row[0] = new(point.Place - across * outer, uv, clear);
        row[1] = new(point.Place - across * inner, uv, point.Color);
        row[2] = new(point.Place + across * inner, uv, point.Color);
        row[3] = new(point.Place + across * outer, uv, clear);
    }

    /// <summary>
    /// The direction across the band at the point where two segments meet. At a corner it is longer, so
    /// that the band doesn't get thinner there.
    /// </summary>
    static Vector2 Across(Vector2 arriving, Vector2 leaving)
    {
        var a = Unit(arriving);
        var b = Unit(leaving);
        if (a == Vector2.Zero) a = b;
        if (b == Vector2.Zero) b = a;
        var middle = Unit(a + b);
        if (middle == Vector2.Zero) middle = a;
        float stretch = 1 / Math.Max(Vector2.Dot(middle, a), 1 / LongestCorner);
        return new Vector2(-middle.Y, middle.X) * stretch;
    }

    static Vector2 Unit(Vector2 vector) => vector.LengthSquared() < 1e-6f ? Vector2.Zero : Vector2.Normalize(vector);
}
