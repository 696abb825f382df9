using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// Fills a window that has just got another shape, while the art that continues a picture is still being drawn. Until then, the soft
/// colours of the picture's edges are shown. The edges themselves would be drawn out to bars.
/// </summary>
public sealed partial class Surround
{
    /// <summary>How many colours an edge is reduced to.</summary>
    const int Tones = 9;

    /// <summary>Fills the window beside the screen.</summary>
    void AwaitSides(in DrawState state, in Strip strip, ReadOnlySpan<Color> left, ReadOnlySpan<Color> right)
    {
        var plain = strip with { Sprite = Solid.Sprite, Uv = Solid.Uv };
        Span<Color> tones = stackalloc Color[Tones];
        Mix(state, strip.Sprite, Cut(strip.Uv, 0, OuterPart), isUpright: true, left, tones);
        Side(state, plain, strip.PastLeft, isLeft: true, tones);
        Mix(state, strip.Sprite, Cut(strip.Uv, 1 - OuterPart, 1), isUpright: true, right, tones);
        Side(state, plain, strip.PastRight, isLeft: false, tones);
    }

    /// <summary>Fills the window above or below the screen. False if no art is awaited there.</summary>
    bool AwaitEnd(in DrawState state, in Placed place, Sprite? distant, bool isAbove, ReadOnlySpan<Color> tints)
    {
        if (distant == null || distant.Page != null && (isAbove ? place.Sprite.Above : place.Sprite.Below) is not { Page: null }) return false;
        float outside = Seen(place, isAbove ? place.High.Y - Screen.Height : -place.Low.Y);
        float end = Math.Clamp(place.Share(isAbove ? Screen.Height + outside : -outside), 0, 1), inside = end + (isAbove ? -OuterPart : OuterPart);
        Span<Color> tones = stackalloc Color[Tones];
        Mix(state, place.Sprite, Rows(place.Uv, end, inside), isUpright: false, tints, tones);
        Repeat(state with { Page = Solid.Page }, place with { Uv = Solid.Uv }, 0, isAbove, tones, outside);
        return true;
    }

    /// <summary>Finds the tones of a picture's edge, from below upwards or from left to right.</summary>
    static void Mix(in DrawState state, Sprite sprite, UvRect edge, bool isUpright, ReadOnlySpan<Color> tints, Span<Color> tones)
    {
        const float Last = Tones - 1;
        for (int i = 0; i < Tones; i++)
        {
            float from = Math.Max(0, i - 0.5f) / Last, to = Math.Min(Last, i + 0.5f) / Last, tint = i / Last * (tints.Length - 1);
            int below = Math.Min((int)tint, tints.Length - 2);
            var mean = Mean(sprite.Page!, isUpright ? Rows(edge, from, to) : Cut(edge, from, to));
            // The effect pales the picture, not its tint. A plain white one would stay as it is.
            if (state.Effect == Effect.Solid) mean = Color.Lerp(mean, Color.White with { A = mean.A }, state.Amount);
            tones[i] = mean * Color.Lerp(tints[below], tints[below + 1], tint - below);
        }
    }

    static UvRect Rows(UvRect uv, float from, float to) => uv with { Bottom = float.Lerp(uv.Bottom, uv.Top, from), Top = float.Lerp(uv.Bottom, uv.Top, to) };

    /// <summary>The mean colour of a part of a texture page, from a few of its pixels.</summary>
    static Color Mean(TexturePage page, UvRect part)
    {
        const int Samples = 8;
        var sum = Vector4.Zero;
        for (int i = 0; i < Samples * Samples; i++)
        {
            int x = (int)(float.Lerp(part.Left, part.Right, (i % Samples + 0.5f) / Samples) * page.Width);
            int y = (int)(float.Lerp(part.Bottom, part.Top, (i / Samples + 0.5f) / Samples) * page.Height);
            var pixel = page.Pixels.AsSpan((y * page.Width + x) * 4, 4);
            sum += new Vector4(pixel[2], pixel[1], pixel[0], pixel[3]);
        }
        return sum.W == 0 ? Color.Clear : new(sum.X / sum.W, sum.Y / sum.W, sum.Z / sum.W, sum.W / (255 * Samples * Samples));
    }
}
