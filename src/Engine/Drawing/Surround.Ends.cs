using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>What a window shows above and below the screen when it is taller than the game: each picture as it was drawn further, then its last line drawn out.</summary>
public sealed partial class Surround
{
    void Ends(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, in EdgeColors colors, bool isPart)
    {
        bool isBelow = low.Y <= 1 && high.Y > 1, isAbove = high.Y >= Screen.Height - 1 && low.Y < Screen.Height - 1;
        var (left, right) = Breadth(sprite, low.X, high.X);
        if (left >= right || !isBelow && !isAbove) return;
        var look = state with { Page = sprite.Page! };
        var place = new Placed(sprite, uv, low, high, left, right);
        isBelow = isBelow && !DrawArtBeyond(look, place, isAbove: false, colors.Below) && !DrawIfWhole(look, place, isPart, -low.Y, isAbove: false, colors.Below);
        isAbove = isAbove && !DrawArtBeyond(look, place, isAbove: true, colors.Above) && !DrawIfWhole(look, place, isPart, high.Y - Screen.Height, isAbove: true, colors.Above);
        if (!isBelow && !isAbove) return;
        if (uv.Left != uv.Right && Sprites.Distant(sprite) is { Page: not null } distant)
        {
            float beyond = Beyond(distant, sprite) * sprite.Size.X / distant.Size.X;
            place = place with { Uv = Cut(distant.Uv, beyond, 1 - beyond) };
            look = state with { Page = distant.Page! };
        }
        if (isBelow) Repeat(look, place, Blurred, isAbove: false, colors.Below);
        if (isAbove) Repeat(look, place, Screen.Height - Blurred, isAbove: true, colors.Above);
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

    /// <summary>What stands across an end, like a path or a cord: it is whole, if it was drawn so far.</summary>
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
            else Repeat(state, place, Screen.Height - Outline, isAbove: true, colors.Above);
        }
    }

    /// <summary>Shows what was drawn outside the picture, and from there on repeats the last line. False if nothing was drawn there.</summary>
    bool DrawArtBeyond(in DrawState state, in Placed place, bool isAbove, ReadOnlySpan<Color> colors)
    {
        if ((isAbove ? Sprites.Above(place.Sprite) : Sprites.Below(place.Sprite)) is not { Page: { } page } more) return false;
        DrawOutside(state, place, isAbove, colors);
        var (look, beyond, scale) = (state with { Page = page }, place.Sprite.Beyond, (place.High.Y - place.Low.Y) / place.Sprite.Size.Y);
        var further = place.Wider(more.Uv, beyond.X * scale, beyond.Z * scale);
        float lap = Sprites.Lap / more.Size.Y;
        if (isAbove)
        {
            float end = place.High.Y + beyond.W * scale;
            Band(look, further, place.High.Y - Sprites.Lap * scale, end, 0, 1, colors);
            Band(look, further, end, Screen.Height + Screen.Margin.Y, 1 - lap, 1 - lap, colors);
        }
        else
        {
            float end = place.Low.Y - beyond.Y * scale;
            Band(look, further, end, place.Low.Y + Sprites.Lap * scale, 0, 1, colors);
            Band(look, further, -Screen.Margin.Y, end, lap, lap, colors);
        }
        return true;
    }

    /// <summary>Some pictures need no continuation: a large part that moves, like a gate that comes near, and a copy of the whole window.</summary>
    bool DrawIfWhole(in DrawState state, in Placed place, bool isPart, float outside, bool isAbove, ReadOnlySpan<Color> colors)
    {
        bool isDrawn = place.Uv.Left != place.Uv.Right && place.High.X - place.Low.X < Magnified * place.Sprite.Size.X;
        bool isWhole = isDrawn && outside > Crossing && (isPart || outside >= Screen.Margin.Y);
        if (isWhole) DrawOutside(state, place, isAbove, colors);
        return isWhole;
    }

    /// <summary>Shows the part of the picture itself that lies outside the screen.</summary>
    void DrawOutside(in DrawState state, in Placed place, bool isAbove, ReadOnlySpan<Color> colors)
    {
        if (isAbove) Band(state, place, Screen.Height - Rim, place.High.Y, place.Share(Screen.Height - Rim), 1, colors);
        else Band(state, place, place.Low.Y, Rim, 0, place.Share(Rim), colors);
    }

    /// <param name="line">The height on the screen of what is repeated.</param>
    void Repeat(in DrawState state, in Placed place, float line, bool isAbove, ReadOnlySpan<Color> colors)
    {
        float share = Math.Clamp(place.Share(line), 0, 1);
        if (isAbove) Band(state, place, Screen.Height - Rim, Screen.Height + Screen.Margin.Y, share, share, colors);
        else Band(state, place, -Screen.Margin.Y, Rim, share, share, colors);
    }
}
