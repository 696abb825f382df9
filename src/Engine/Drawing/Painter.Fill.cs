using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>How a sprite fills a rectangle: stretched, stretched with its border at its own size, or repeated.</summary>
public enum SpriteFill { Stretched, Sliced, Tiled }

public sealed partial class Painter
{
    public void Fill(Sprite sprite, Vector2 corner, Vector2 size, SpriteFill fill)
    {
        if (fill == SpriteFill.Sliced) Sliced(sprite, corner, size);
        else if (fill == SpriteFill.Tiled) Tiled(sprite, corner, size);
        else
        {
            Sprite(sprite, corner, size);
            if (sprite.Page != null) GoOn(sprite, sprite.Uv, corner, size);
        }
    }

    /// <summary>Fills a rectangle with a stretched sprite whose border keeps its size, as panels and buttons need it.</summary>
    public void Sliced(Sprite sprite, Vector2 corner, Vector2 size)
    {
        if (sprite.Page == null) return;
        var border = sprite.Border;
        var inside = border - sprite.Overhang;
        float squeeze = Math.Min(Squeeze(inside.X + inside.Z, size.X), Squeeze(inside.Y + inside.W, size.Y));
        var outside = sprite.Overhang * squeeze;
        inside *= squeeze;
        Span<float> x = [-outside.X, inside.X, size.X - inside.Z, size.X + outside.Z];
        Span<float> y = [-outside.Y, inside.Y, size.Y - inside.W, size.Y + outside.W];
        Span<float> u = Cuts(sprite.Uv.Left, sprite.Uv.Right, border.X / sprite.Size.X, border.Z / sprite.Size.X, stackalloc float[4]);
        Span<float> v = Cuts(sprite.Uv.Bottom, sprite.Uv.Top, border.Y / sprite.Size.Y, border.W / sprite.Size.Y, stackalloc float[4]);
        List.Reserve(state with { Page = sprite.Page }, 16, 54, out var vertices, out var indices, out int first);
        for (int i = 0; i < 16; i++)
            vertices[i] = new(Vector2.Transform(corner + new Vector2(x[i % 4], y[i / 4]), toScreen), new(u[i % 4], v[i / 4]), packedTint);
        for (int i = 0; i < 9; i++)
        {
            int low = first + i / 3 * 4 + i % 3;
            DrawList.Join(indices[(i * 6)..], low, low + 1, low + 5, low + 4);
        }
        // A popup that opens is larger than its real size for a moment. It must not become a bar across the window then.
        if (!CanGoOn || size.X * Math.Min(1, toScreen.M11) < Screen.Width - 1) return;
        float middle = (u[1] + u[2]) / 2;
        for (int i = 0; i < 3; i++)
            GoOn(sprite, new(middle, v[i + 1], middle, v[i]), corner + new Vector2(x[0], y[i]), new(x[3] - x[0], y[i + 1] - y[i]));
    }

    /// <summary>Fills a rectangle with repeats of the sprite, cut at the right and top.</summary>
    public void Tiled(Sprite sprite, Vector2 corner, Vector2 size)
    {
        if (sprite.Page == null || sprite.Size.X <= 0 || sprite.Size.Y <= 0) return;
        for (float y = 0; y < size.Y; y += sprite.Size.Y)
            for (float x = 0; x < size.X; x += sprite.Size.X)
            {
                var part = Vector2.Min(sprite.Size, size - new Vector2(x, y));
                var share = part / sprite.Size;
                var uv = sprite.Uv;
                uv = uv with { Right = uv.Left + (uv.Right - uv.Left) * share.X, Top = uv.Bottom + (uv.Top - uv.Bottom) * share.Y };
                Quad(sprite.Page, uv, corner + new Vector2(x, y), part, packedTint);
            }
    }

    static float Squeeze(float borders, float room) => borders > room && borders > 0 ? room / borders : 1;

    static Span<float> Cuts(float from, float to, float first, float last, Span<float> cuts)
    {
        cuts[0] = from;
        cuts[1] = from + (to - from) * first;
        cuts[2] = to - (to - from) * last;
        cuts[3] = to;
        return cuts;
    }
}
