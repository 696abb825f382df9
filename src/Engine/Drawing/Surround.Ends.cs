using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// Fills a window that is taller than the game, above and below the screen. Each picture is continued with
/// the art that was drawn beyond its edge. From there on, the last line is stretched.
/// </summary>
public sealed partial class Surround
{
    void Ends(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, in EdgeColors colors, bool isPart)
    {
        bool isBelow = low.Y <= 1 && high.Y > 1, isAbove = high.Y >= Screen.Height - 1 && low.Y < Screen.Height - 1;
        var (left, right) = Breadth(sprite, low.X, high.X);
        if (left >= right || !isBelow && !isAbove) return;
        var look = state with { Page = sprite.Page! };
        var place = new Placed(sprite, uv, low, high, left, right);
        isBelow = isBelow && !DrawArtBeyond(look, place, isAbove: false, colors.Below)
            && !DrawItself(look, place, isPart, -low.Y, isAbove: false, colors.Below);
        isAbove = isAbove && !DrawArtBeyond(look, place, isAbove: true, colors.Above)
            && !DrawItself(look, place, isPart, high.Y - Screen.Height, isAbove: true, colors.Above);
        if (!isBelow && !isAbove) return;
        var distant = uv.Left == uv.Right || IsMagnified(sprite, high.X - low.X) ? null : Sprites.Distant(sprite);
        isBelow = isBelow && !AwaitEnd(look, place, distant, isAbove: false, colors.Below);
        isAbove = isAbove && !AwaitEnd(look, place, distant, isAbove: true, colors.Above);
        if (distant is { Page: not null })
        {
            float beyond = Beyond(distant, sprite) * sprite.Size.X / distant.Size.X;
            place = place with { Uv = Cut(distant.Uv, beyond, 1 - beyond) };
            look = state with { Page = distant.Page };
        }
        if (isBelow) Repeat(look, place, Blurred, isAbove: false, colors.Below, Seen(place, -low.Y));
        if (isAbove) Repeat(look, place, Blurred, isAbove: true, colors.Above, Seen(place, high.Y - Screen.Height));
    }

    /// <summary>
    /// The left and right end of the part that a picture covers on the screen. Both are 0 if the picture is narrower than the screen.
    /// </summary>
    static (float Left, float Right) Breadth(Sprite sprite, float left, float right)
    {
        if (right - left < Screen.Width - 1) return default;
        if (left <= 1 && right >= Screen.Width - 1 && !IsMagnified(sprite, right - left)) return (0, Screen.Width);
        // Only as wide as the page that the picture belongs to. Further out, it would cover the next page.
        float middle = (left + right) / 2;
        return (Math.Max(0, middle - Screen.Width / 2), Math.Min(Screen.Width, middle + Screen.Width / 2));
    }

    /// <summary>
    /// Continues a narrow part of a scene that stands across the upper or lower edge of the screen, such as a path or a cord.
    /// </summary>
    void CrossEnds(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, in EdgeColors colors)
    {
        if (high.X - low.X >= Screen.Width - 1) return;
        var place = new Placed(sprite, uv, low, high, low.X, high.X);
        if (low.Y <= 1 && high.Y > 1 && !DrawArtBeyond(state, place, isAbove: false, colors.Below))
        {
            if (low.Y < -Crossing) DrawOutside(state, place, isAbove: false, colors.Below);
            else Repeat(state, place, Outline, isAbove: false, colors.Below);
        }
        if (high.Y >= Screen.Height - 1 && low.Y < Screen.Height - 1 && !DrawArtBeyond(state, place, isAbove: true, colors.Above))
        {
            if (high.Y > Screen.Height + Crossing) DrawOutside(state, place, isAbove: true, colors.Above);
            else Repeat(state, place, Outline, isAbove: true, colors.Above);
        }
    }

    /// <summary>
    /// Draws the art that continues a picture beyond its upper or lower edge, and stretches the last line of
    /// that art up to the end of the window. False if there is no such art, or if it isn't ready yet.
    /// </summary>
    bool DrawArtBeyond(in DrawState state, in Placed place, bool isAbove, ReadOnlySpan<Color> colors)
    {
        if ((isAbove ? Sprites.Above(place.Sprite) : Sprites.Below(place.Sprite)) is not { Page: { } page } more) return false;
        var (look, beyond, scale) = (state with { Page = page }, place.Sprite.Beyond, (place.High.Y - place.Low.Y) / place.Sprite.Size.Y);
        var further = place.Wider(more.Uv, beyond.X * scale, beyond.Z * scale);
        // The two pictures overlap. They are joined in the middle of that, as it would be seen as a line if both were drawn half transparent.
        float lap = Sprites.Lap / more.Size.Y, half = Sprites.Lap * scale / 2;
        DrawOutside(state, place, isAbove, colors, without: half);
        if (isAbove)
        {
            float end = place.High.Y + beyond.W * scale;
            Band(look, further, place.High.Y - half, end, lap / 2, 1, colors);
            Band(look, further, end, Screen.Height + Screen.Margin.Y, 1 - lap, 1 - lap, colors);
        }
        else
        {
            float end = place.Low.Y - beyond.Y * scale;
            Band(look, further, end, place.Low.Y + half, 0, 1 - lap / 2, colors);
            Band(look, further, -Screen.Margin.Y, end, lap, lap, colors);
        }
        return true;
    }

    /// <summary>
    /// Draws the picture itself outside the screen if it reaches over the edge, like a gate that comes nearer, or a copy of the whole
    /// window. False if it ends within the window and has to be continued from there.
    /// </summary>
    bool DrawItself(in DrawState state, in Placed place, bool isPart, float outside, bool isAbove, ReadOnlySpan<Color> colors)
    {
        if (Seen(place, outside) == 0) return false;
        // A picture with art beyond this edge has to go on there, also until that art is ready.
        bool hasArtBeyond = (isAbove ? place.Sprite.Beyond.W : place.Sprite.Beyond.Y) > 0, isAll = isPart && !hasArtBeyond || outside >= Screen.Margin.Y;
        DrawOutside(state, place, isAbove, colors, without: isAll ? 0 : Rim);
        return isAll;
    }

    /// <summary>How far the picture itself is seen beyond an edge of the screen. 0 for plain colours and soft veils, which look the same everywhere.</summary>
    /// <param name="outside">How far it reaches beyond that edge.</param>
    static float Seen(in Placed place, float outside) =>
        outside > Crossing && place.Uv.Left != place.Uv.Right && !IsMagnified(place.Sprite, place.High.X - place.Low.X) ? outside : 0;

    /// <summary>Shows the part of the picture itself that lies outside the screen.</summary>
    /// <param name="without">How much of the picture's end is left out, because something else is drawn from there on.</param>
    void DrawOutside(in DrawState state, in Placed place, bool isAbove, ReadOnlySpan<Color> colors, float without = 0)
    {
        float low = isAbove ? Screen.Height - Rim : place.Low.Y + without, high = isAbove ? place.High.Y - without : Rim;
        Band(state, place, low, high, place.Share(low), place.Share(high), colors);
    }

    /// <summary>Fills the window above or below the screen with a single line of the picture.</summary>
    /// <param name="depth">How far that line lies within the edge.</param>
    /// <param name="outside">How far beyond the edge of the screen this begins.</param>
    void Repeat(in DrawState state, in Placed place, float depth, bool isAbove, ReadOnlySpan<Color> colors, float outside = 0)
    {
        float edge = isAbove ? Screen.Height + outside : -outside, share = Math.Clamp(place.Share(isAbove ? edge - depth : edge + depth), 0, 1);
        if (isAbove) Band(state, place, edge - Rim, Screen.Height + Screen.Margin.Y, share, share, colors);
        else Band(state, place, -Screen.Margin.Y, edge + Rim, share, share, colors);
    }
}
