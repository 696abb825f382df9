using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// Fills a window that is wider than the game, beside the screen. Each picture is shown as far as
/// it reaches there, and is then mirrored or stretched.
/// </summary>
public sealed partial class Surround
{
    const float RimsWidth = 2 * Sprites.RimWidth;

    /// <summary>The distance between the corners of a blurred picture, in units, where it makes room for its sharp version.</summary>
    const float Step = 12;

    /// <summary>A picture as it is shown beside the screen, up to the distance <c>Reach</c>.</summary>
    /// <param name="PastLeft">How far the picture itself reaches beyond the left edge of the screen.</param>
    /// <param name="PastRight">How far it reaches beyond the right edge.</param>
    /// <param name="FadesIn">Whether the picture only fades in, within the distance <c>Sharp</c>.</param>
    /// <param name="IsBehindSharp">
    /// Whether the sharp version of a half transparent picture is drawn over this one, next to the screen. This one makes room for it there:
    /// together they have to cover as much as the picture does on the screen.
    /// </param>
    readonly record struct Strip(Sprite Sprite, UvRect Uv, float Bottom, float Top, float Alpha, float Reach,
        float PastLeft = 0, float PastRight = 0, bool IsStretched = false, bool FadesIn = false, bool IsBehindSharp = false)
    {
        public float Width => PastLeft + PastRight + Screen.Width - 2 * Rim;

        /// <summary>The same picture without its outermost part at both ends.</summary>
        public Strip Without(float rim) => this with
        {
            Uv = Cut(Uv, rim / Width, 1 - rim / Width),
            PastLeft = Math.Max(0, PastLeft - rim),
            PastRight = Math.Max(0, PastRight - rim),
        };
    }

    void Sides(in DrawState state, in Strip strip, ReadOnlySpan<Color> left, ReadOnlySpan<Color> right)
    {
        Side(state, strip, strip.PastLeft, isLeft: true, left);
        Side(state, strip, strip.PastRight, isLeft: false, right);
    }

    /// <summary>Draws a picture on one side of the screen.</summary>
    /// <param name="beyond">How far the picture itself reaches beyond the screen on this side.</param>
    void Side(in DrawState state, in Strip strip, float beyond, bool isLeft, ReadOnlySpan<Color> colors)
    {
        var look = state with { Page = strip.Sprite.Page! };
        if (beyond > 0)
            Part(look, strip, 0, Math.Min(beyond, strip.Reach),
                From(isLeft, beyond / strip.Width), From(isLeft, Math.Max(0, beyond - strip.Reach) / strip.Width), isLeft, colors);
        if (strip.IsStretched)
        {
            for (float from = 0, to; from < strip.Reach - beyond; from = to)
            {
                to = Math.Min(strip.Reach - beyond, from * 1.5f + 60);
                Part(look, strip, beyond + from, beyond + to, From(isLeft, Stretched(from)), From(isLeft, Stretched(to)), isLeft, colors);
            }
            return;
        }
        if (strip.Sprite.Rims is { } rims && strip.Reach <= Focus)
        {
            float far = (strip.Reach - beyond) * strip.Sprite.Size.X / strip.Width;
            if (rims.Page != null && far > 0)
                Part(state with { Page = rims.Page }, strip with { Uv = rims.Uv }, beyond, strip.Reach,
                    From(isLeft, Outline / RimsWidth), From(isLeft, (Outline + far) / RimsWidth), isLeft, colors);
            return;
        }
        bool isMirrored = true;
        for (float from = beyond, to; from < strip.Reach; from = to, isMirrored = !isMirrored)
        {
            to = Math.Min(strip.Reach, from + strip.Width);
            float share = (to - from) / strip.Width;
            Part(look, strip, from, to, From(isLeft, isMirrored ? 0 : 1), From(isLeft, isMirrored ? share : 1 - share), isLeft, colors);
        }
    }

    static float From(bool isLeft, float part) => isLeft ? part : 1 - part;

    /// <summary>
    /// Converts a distance from the end of a picture to a position in the picture. The picture is
    /// stretched more and more with the distance, so that only its outermost part is ever seen.
    /// </summary>
    static float Stretched(float distance) => OuterPart * (1 - MathF.Exp(-distance / (OuterPart * Screen.Width)));

    /// <summary>Draws a part of a picture between two distances from the screen.</summary>
    /// <param name="near">
    /// The position in the picture, from 0 (its left edge) to 1 (its right edge), that lies at the first distance.
    /// </param>
    /// <param name="far">The position in the picture that lies at the second distance.</param>
    void Part(in DrawState state, in Strip strip, float from, float to, float near, float far, bool isLeft, ReadOnlySpan<Color> colors)
    {
        float cut = from < Sharp ? Sharp : strip.IsBehindSharp && from < Focus ? from + Step : to;
        if (cut < to)
        {
            float middle = float.Lerp(near, far, (cut - from) / (to - from));
            Part(state, strip, from, cut, near, middle, isLeft, colors);
            Part(state, strip, cut, to, middle, far, isLeft, colors);
            return;
        }
        List.Reserve(state, colors.Length * 2, (colors.Length - 1) * 6, out var vertices, out var indices, out int first);
        for (int row = 0; row < colors.Length; row++)
        {
            float height = row / (colors.Length - 1f);
            vertices[row * 2] = Corner(strip, from, near, height, isLeft, colors[row]);
            vertices[row * 2 + 1] = Corner(strip, to, far, height, isLeft, colors[row]);
            if (row > 0) DrawList.Join(indices[((row - 1) * 6)..], first + row * 2 - 2, first + row * 2 - 1, first + row * 2 + 1, first + row * 2);
        }
    }

    static Vertex Corner(in Strip strip, float distance, float part, float height, bool isLeft, Color color)
    {
        var place = new Vector2(isLeft ? Rim - distance : Screen.Width - Rim + distance, float.Lerp(strip.Bottom, strip.Top, height));
        var uv = new Vector2(float.Lerp(strip.Uv.Left, strip.Uv.Right, part), float.Lerp(strip.Uv.Bottom, strip.Uv.Top, height));
        float light = float.Lerp(1, FarLight, Math.Min(1, distance / Far)), alpha = color.A * strip.Alpha, seen = 1;
        if (strip.Reach < Screen.Margin.X) seen = Sharpness(strip.Reach, distance);
        else if (strip.FadesIn) seen = Math.Min(1, distance / Sharp);
        if (strip.IsBehindSharp)
        {
            float sharp = Screen.Margin.X > Focus ? Sharpness(Focus, distance) : 1;
            seen *= (1 - sharp) / (1 - alpha * sharp);
        }
        return new(place + Screen.Margin, uv, new Color(color.R * light, color.G * light, color.B * light, alpha * seen).Packed);
    }

    /// <summary>How clearly a sharp picture is seen at a distance from the screen, if it fades out up to another distance.</summary>
    static float Sharpness(float reach, float distance) => Math.Clamp((reach - distance) / (reach - Sharp), 0, 1);
}
