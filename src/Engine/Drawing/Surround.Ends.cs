using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>A higher window: what reaches the upper or lower end of the screen goes on there as it ends.</summary>
public sealed partial class Surround
{
    void Ends(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, Color below, Color above)
    {
        bool isBelow = low.Y <= 1 && high.Y > 1, isAbove = high.Y >= Screen.Height - 1 && low.Y < Screen.Height - 1;
        if (low.X > 1 || high.X < Screen.Width - 1 || !isBelow && !isAbove) return;
        if (uv.Left != uv.Right && Sprites.Distant(sprite) is { Page: not null } distant)
        {
            float beyond = Beyond(distant, sprite) * sprite.Size.X / distant.Size.X;
            (sprite, uv) = (distant, Cut(distant.Uv, beyond, 1 - beyond));
        }
        var size = high - low;
        if (uv.Left != uv.Right) uv = Cut(uv, (Rim - low.X) / size.X, (Screen.Width - Rim - low.X) / size.X);
        var look = state with { Page = sprite.Page! };
        if (isBelow) End(look, uv, (Blurred - low.Y) / size.Y, 0, Screen.Margin.Y + Rim, below);
        if (isAbove) End(look, uv, (Screen.Height - Blurred - low.Y) / size.Y, Screen.Height + Screen.Margin.Y - Rim, Screen.Height + 2 * Screen.Margin.Y, above);
    }

    /// <param name="height">Of the line that is repeated, 0 to 1 from the picture's foot.</param>
    void End(in DrawState state, UvRect uv, float height, float bottom, float top, Color color)
    {
        float line = float.Lerp(uv.Bottom, uv.Top, Math.Clamp(height, 0, 1)), right = Screen.Width + 2 * Screen.Margin.X;
        List.Quad(state, new(0, bottom), new(right, bottom), new(right, top), new(0, top), uv with { Bottom = line, Top = line }, color.Packed);
    }
}
