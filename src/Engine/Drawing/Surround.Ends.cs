using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>A higher window: what reaches the upper or lower end of the screen goes on there as it ends.</summary>
public sealed partial class Surround
{
    /// <param name="below">The colours at its lower corners.</param>
    /// <param name="above">At its upper ones.</param>
    void Ends(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, (Color Left, Color Right) below, (Color Left, Color Right) above)
    {
        bool isBelow = low.Y <= 1 && high.Y > 1, isAbove = high.Y >= Screen.Height - 1 && low.Y < Screen.Height - 1;
        var (left, right) = Breadth(sprite, low.X, high.X);
        if (left >= right || !isBelow && !isAbove) return;
        if (uv.Left != uv.Right && Sprites.Distant(sprite) is { Page: not null } distant)
        {
            float beyond = Beyond(distant, sprite) * sprite.Size.X / distant.Size.X;
            (sprite, uv) = (distant, Cut(distant.Uv, beyond, 1 - beyond));
        }
        var size = high - low;
        if (uv.Left != uv.Right) uv = Cut(uv, (left + Rim - low.X) / size.X, (right - Rim - low.X) / size.X);
        var look = state with { Page = sprite.Page! };
        if (isBelow) Below(look, uv, (Blurred - low.Y) / size.Y, left, right, below);
        if (isAbove) Above(look, uv, (Screen.Height - Blurred - low.Y) / size.Y, left, right, above);
    }

    /// <summary>From where to where a picture spans the screen, or a page that is being turned; none for smaller ones.</summary>
    static (float Left, float Right) Breadth(Sprite sprite, float left, float right)
    {
        if (right - left < Screen.Width - 1) return default;
        if (left <= 1 && right >= Screen.Width - 1 && right - left < Magnified * sprite.Size.X) return (0, Screen.Width);
        // What reaches past its own page would lie over the next one.
        float middle = (left + right) / 2;
        return (Math.Max(0, middle - Screen.Width / 2), Math.Min(Screen.Width, middle + Screen.Width / 2));
    }

    /// <summary>What stands across an end, like a path or a cord: below it is whole, if it was drawn so far.</summary>
    void CrossEnds(in DrawState state, UvRect uv, Vector2 low, Vector2 high, (Color Left, Color Right) below, (Color Left, Color Right) above)
    {
        if (high.X - low.X >= Screen.Width - 1) return;
        var size = high - low;
        if (low.Y < -Crossing && high.Y > 0)
        {
            float end = Math.Max(low.Y, -Screen.Margin.Y);
            var part = uv with { Bottom = float.Lerp(uv.Bottom, uv.Top, (end - low.Y) / size.Y), Top = float.Lerp(uv.Bottom, uv.Top, (Rim - low.Y) / size.Y) };
            Quad(state, part, low.X, high.X, end + Screen.Margin.Y, Screen.Margin.Y + Rim, below);
        }
        else if (low.Y <= 1 && high.Y > 1) Below(state, uv, (Outline - low.Y) / size.Y, low.X, high.X, below);
        if (high.Y >= Screen.Height - 1 && low.Y < Screen.Height - 1) Above(state, uv, (Screen.Height - Outline - low.Y) / size.Y, low.X, high.X, above);
    }

    /// <param name="height">Of the line that is repeated, 0 to 1 from the picture's foot.</param>
    void Below(in DrawState state, UvRect uv, float height, float left, float right, (Color Left, Color Right) colors) =>
        Quad(state, Line(uv, height), left, right, 0, Screen.Margin.Y + Rim, colors);

    void Above(in DrawState state, UvRect uv, float height, float left, float right, (Color Left, Color Right) colors) =>
        Quad(state, Line(uv, height), left, right, Screen.Height + Screen.Margin.Y - Rim, Screen.Height + 2 * Screen.Margin.Y, colors);

    static UvRect Line(UvRect uv, float height)
    {
        float line = float.Lerp(uv.Bottom, uv.Top, Math.Clamp(height, 0, 1));
        return uv with { Bottom = line, Top = line };
    }

    void Quad(in DrawState state, UvRect uv, float left, float right, float bottom, float top, (Color Left, Color Right) colors)
    {
        (left, right) = (left + Screen.Margin.X, right + Screen.Margin.X);
        List.Reserve(state, 4, 6, out var vertices, out var indices, out int first);
        vertices[0] = new(new(left, bottom), new(uv.Left, uv.Bottom), colors.Left.Packed);
        vertices[1] = new(new(right, bottom), new(uv.Right, uv.Bottom), colors.Right.Packed);
        vertices[2] = new(new(right, top), new(uv.Right, uv.Top), colors.Right.Packed);
        vertices[3] = new(new(left, top), new(uv.Left, uv.Top), colors.Left.Packed);
        DrawList.JoinCorners(indices, first);
    }
}
