using SkiaSharp;
using Velmorra.Engine.Graphics;
using static System.FormattableString;

namespace Module_3Match;

/// <summary>
/// The pictures of a surface that spreads over cells, such as paint: one for each way in which it can cover the four cells
/// around a corner. Bit 0 is the lower left cell, then lower right, upper left, upper right. It has a rim, light from the
/// upper left and a shade below.
/// </summary>
public sealed record JoinedSurface(string Name, Color Fill, Color Rim, Color Light, Color Shade, float Radius = 17, float RimWidth = 3)
{
    const int All = 15;
    const float Gap = 1.5f, Margin = 4, Reach = 64;

    /// <summary>
    /// The pictures, one for each way to cover the four cells. The picture for the bits n has the index n - 1, as there is none for
    /// 0, where no cell is covered.
    /// </summary>
    public Sprite[] Pictures() => [.. Enumerable.Range(1, All).Select(cells =>
        Sprites.Paint($"{Name} {cells}", new(Global.SlotOffset + 2 * Margin), canvas => Paint(canvas, cells)))];

    void Paint(SKCanvas canvas, int cells)
    {
        canvas.Translate(Global.SlotOffset / 2f + Margin, Global.SlotOffset / 2f + Margin);
        using SKPath whole = Outline(cells, Gap), inside = Outline(cells, Gap + RimWidth);
        Draw(whole, Fill);
        Difference(whole, inside, Rim);
        Moved(1.5f, 3, Light);
        Moved(-1, -3, Shade);

        // Draws a strip along one side of the surface. A moved copy of the inside is cut out of the inside, and the strip is left.
        void Moved(float x, float y, Color color)
        {
            using var moved = new SKPath(inside);
            moved.Transform(SKMatrix.CreateTranslation(x, y));
            Difference(inside, moved, color);
        }

        void Difference(SKPath from, SKPath less, Color color)
        {
            using var left = from.Op(less, SKPathOp.Difference);
            Draw(left, color);
        }

        void Draw(SKPath path, Color color)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = color.ToSkia() };
            canvas.DrawPath(path, paint);
        }
    }

    /// <summary>
    /// The outline of the covered cells, moved inwards by an inset. Each shape is defined once, and rotated for the other cases.
    /// </summary>
    SKPath Outline(int cells, float inset)
    {
        float outer = Math.Max(1, Radius - inset), inner = Radius / 2 + inset;
        string corner = Invariant($"M{inset} -{Reach} V{-inset - outer} A{outer} {outer} 0 0 0 {inset + outer} {-inset} H{Reach} V-{Reach} Z"),
            side = Invariant($"M{inset} -{Reach} V{Reach} H{Reach} V-{Reach} Z"),
            hollow = Invariant($"M{-inset} -{Reach} V{inset - inner} A{inner} {inner} 0 0 0 {inner - inset} {inset} H{Reach} V{Reach} H-{Reach} V-{Reach} Z"),
            whole = Invariant($"M-{Reach} -{Reach} H{Reach} V{Reach} H-{Reach} Z");
        return cells switch
        {
            8 => Turned(corner, 0),
            2 => Turned(corner, 90),
            1 => Turned(corner, 180),
            4 => Turned(corner, 270),
            10 => Turned(side, 0),
            3 => Turned(side, 90),
            5 => Turned(side, 180),
            12 => Turned(side, 270),
            7 => Turned(hollow, 0),
            13 => Turned(hollow, 90),
            14 => Turned(hollow, 180),
            11 => Turned(hollow, 270),
            6 => Both(Turned(corner, 90), Turned(corner, 270)),
            9 => Both(Turned(corner, 0), Turned(corner, 180)),
            All => Turned(whole, 0),
            _ => new(),
        };
    }

    static SKPath Turned(string shape, float degrees)
    {
        var path = SKPath.ParseSvgPathData(shape);
        path.Transform(SKMatrix.CreateRotationDegrees(degrees));
        return path;
    }

    static SKPath Both(SKPath one, SKPath other)
    {
        using (one)
        using (other) return one.Op(other, SKPathOp.Union);
    }
}
