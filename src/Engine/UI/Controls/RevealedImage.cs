using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>Draws the uncovered part of a sprite. That part grows from one edge, or sweeps around the middle like a clock's hand.</summary>
static class RevealedImage
{
    public static void Draw(Painter painter, Sprite sprite, Vector2 corner, Vector2 size, Reveal reveal, float amount)
    {
        if (sprite.Page == null || amount <= 0) return;
        if (reveal >= Reveal.Clockwise) DrawAround(painter, sprite, corner, size, reveal == Reveal.Clockwise ? amount : -amount);
        else
        {
            var (low, high) = reveal switch
            {
                Reveal.FromLeft => (Vector2.Zero, new Vector2(amount, 1)),
                Reveal.FromRight => (new Vector2(1 - amount, 0), Vector2.One),
                Reveal.FromBottom => (Vector2.Zero, new Vector2(1, amount)),
                _ => (new Vector2(0, 1 - amount), Vector2.One),
            };
            var uv = sprite.Uv;
            var a = At(uv, low);
            var b = At(uv, high);
            painter.Quad(sprite.Page, new(a.X, b.Y, b.X, a.Y), corner + low * size, (high - low) * size, painter.Tint(Color.White));
        }
    }

    /// <summary>Draws the area that a clock's hand has swept, in up to four quarters. Each quarter is a quad.</summary>
    static void DrawAround(Painter painter, Sprite sprite, Vector2 corner, Vector2 size, float turns)
    {
        int quarters = (int)MathF.Ceiling(Math.Abs(turns) * 4 - 0.0001f);
        painter.Mesh(sprite.Page!, quarters * 4, quarters * 6, out var vertices, out var indices, out int first);
        uint color = painter.Tint(Color.White);
        for (int i = 0; i < quarters; i++)
        {
            float from = i / 4f, to = Math.Min(Math.Abs(turns), from + 0.25f), side = MathF.Sign(turns);
            ReadOnlySpan<Vector2> shares = [new(0.5f), Rim(from * side), Rim(Math.Min(to, from + 0.125f) * side), Rim(to * side)];
            for (int k = 0; k < 4; k++)
                vertices[i * 4 + k] = new(Vector2.Transform(corner + shares[k] * size, painter.ToScreen), At(sprite.Uv, shares[k]), color);
            DrawList.JoinCorners(indices.Slice(i * 6, 6), first + i * 4);
        }
    }

    /// <summary>The point on the edge to which the hand of a clock points after this many turns from the top.</summary>
    static Vector2 Rim(float turns)
    {
        var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
        return new Vector2(sin, cos) / Math.Max(Math.Abs(sin), Math.Abs(cos)) / 2 + new Vector2(0.5f);
    }

    static Vector2 At(UvRect uv, Vector2 share) =>
        new(uv.Left + (uv.Right - uv.Left) * share.X, uv.Bottom + (uv.Top - uv.Bottom) * share.Y);
}
