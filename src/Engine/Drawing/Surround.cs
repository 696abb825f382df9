using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// Fills the window around the screen, if the window has another shape than the game. Every picture that spans the
/// screen is continued there. At the sides it is mirrored or stretched, and gets blurred and darker with the
/// distance. How art is drawn for this stands in assets/art/README.md, under "Beside the screen".
/// </summary>
public sealed partial class Surround
{
    /// <summary>The distance from the screen within which a sharp picture fades into its blurred version, in units.</summary>
    const float Focus = 70;

    /// <summary>The distance up to which the sharp picture hides its blurred version, in units.</summary>
    const float Sharp = 10;

    /// <summary>
    /// Pictures get darker with their distance from the screen. At the distance <c>Far</c> they have
    /// the brightness <c>FarLight</c>, and keep it from there on.
    /// </summary>
    const float Far = 1200, FarLight = 0.4f;

    /// <summary>
    /// The edges of pictures may be half transparent, so a few units are left out: at the edge of the
    /// screen, at the edge of a sharp picture, and at that of a blurred one.
    /// </summary>
    const float Rim = 1.5f, Outline = 3, Blurred = 7;

    /// <summary>How far a part of a scene must reach above or below the screen for its outer part to be shown there, in units.</summary>
    const float Crossing = 3;

    /// <summary>How far a scene has to slide sideways until its parts outside the screen have faded out, in units.</summary>
    internal const float Leaving = 240;

    /// <summary>How much of a picture is stretched over each side if it can't be mirrored, as a share of its width.</summary>
    const float OuterPart = 0.03f;

    /// <summary>
    /// A sprite that is enlarged this many times, such as a veil of dust, is soft enough by itself. It
    /// is continued without a blurred version.
    /// </summary>
    const float Magnified = 4;

    /// <summary>How much wider than the screen the background of a sliding page may be, in units.</summary>
    const float PageEdge = 8;

    /// <summary>
    /// The sideways offset of the lowest page, while pages slide. The continuations of pages with another offset fade in over it.
    /// </summary>
    float under;

    /// <summary>What to draw, with positions in units from the lower left corner of the window.</summary>
    public DrawList List { get; } = new();

    public void Clear()
    {
        List.Clear();
        Flights.Clear();
        Reach = 0;
    }

    /// <summary>Continues a picture outside the screen, if it spans the screen. Smaller ones are ignored.</summary>
    /// <param name="uv">
    /// The visible part of the texture page. If it has no width, the picture consists of equal columns,
    /// which needn't be mirrored or blurred.
    /// </param>
    internal void GoOn(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, in EdgeColors colors, bool isPart)
    {
        if (Screen.IsTaller)
        {
            Ends(state, sprite, uv, low, high, colors, isPart);
            return;
        }
        ReadOnlySpan<Color> left = colors.Left, right = colors.Right;
        if (low.X <= -Screen.Margin.X && high.X >= Screen.Width + Screen.Margin.X && uv.Left != uv.Right)
        {
            ReachOut(state, uv, low, high, left[0].Packed);
            return;
        }
        float away = low.X > 0 ? low.X : Math.Min(0, high.X - Screen.Width), share = 1 - MathF.Abs(away) / Screen.Width;
        // A picture that slides with its page is continued too, but in place: the continuation of the next page fades in over it.
        if (high.X - low.X < Screen.Width - 1 || share <= 0 || away != 0 && high.X - low.X > Screen.Width + PageEdge) return;
        if (List.IndexCount == 0) under = away;
        var strip = new Strip(sprite, uv, low.Y, high.Y, MathF.Abs(away - under) <= PageEdge ? 1 : share, Screen.Margin.X + 2 * Rim,
            Rim + away - low.X, Rim + high.X - Screen.Width - away);
        bool isMagnified = IsMagnified(sprite, high.X - low.X);
        if (uv.Left != uv.Right && !isMagnified)
        {
            var distant = Sprites.Distant(sprite);
            bool isWhole = low.Y < 1 && high.Y > Screen.Height - 1, isSoftItself = sprite is { GoesOn: true, Rims: null };
            if (distant == null && !isWhole) return;
            if (isWhole && distant is { Page: null })
            {
                AwaitSides(state, strip, left, right);
                return;
            }
            strip = strip with { IsStretched = isWhole && !sprite.GoesOn };
            if (distant is { Page: not null })
            {
                float beyond = Beyond(distant, sprite) * (high.X - low.X);
                var far = strip with { Sprite = distant, Uv = distant.Uv, PastLeft = strip.PastLeft + beyond, PastRight = strip.PastRight + beyond };
                // Something on a wall looks wider when blurred. Without this, that would be seen as a step at the screen's edge.
                far = far with { FadesIn = low.Y > 0 && List.IndexCount > 0 };
                far = far with { IsBehindSharp = !isSoftItself && left[0].A * strip.Alpha < 1 };
                Sides(state, far.Without(isSoftItself ? 0 : Blurred), left, right);
                if (isSoftItself) return;
                strip = strip with { Reach = Math.Min(Focus, Screen.Margin.X) };
            }
        }
        if (uv.Left != uv.Right) strip = strip.Without(isMagnified ? Outline * (high.X - low.X) / sprite.Size.X : Outline);
        Sides(state, strip, left, right);
    }

    /// <summary>
    /// Whether a sprite that is narrower than the screen spans it only because it is enlarged, like a gate that somebody runs through. It
    /// isn't a background, so it must not be mirrored beside the screen.
    /// </summary>
    internal static bool HasGrown(Sprite sprite, float width)
    {
        width = MathF.Abs(width);
        return sprite.Size.X < Screen.Width - 1 && width >= Screen.Width - 1 && !IsMagnified(sprite, width);
    }

    static bool IsMagnified(Sprite sprite, float width) => width >= Magnified * sprite.Size.X;

    /// <summary>Draws the outer part of something that stands across an edge of the screen, like a tree.</summary>
    internal void Cross(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, float alpha, in EdgeColors colors)
    {
        if (Screen.IsTaller)
        {
            CrossEnds(state, sprite, uv, low, high, colors);
            return;
        }
        float width = high.X - low.X, before = -low.X, behind = high.X - Screen.Width;
        if (alpha <= 0 || width >= Screen.Width || before > Rim == behind > Rim || Math.Max(before, behind) >= width) return;
        var strip = new Strip(sprite, uv, low.Y, high.Y, alpha, Screen.Margin.X);
        if (before > 0) Part(state, strip, 0, before, before / width, 0, isLeft: true, colors.Left);
        else Part(state, strip, 0, behind, 1 - behind / width, 1, isLeft: false, colors.Right);
    }

    /// <summary>Draws the two outer parts of a picture that covers the whole window.</summary>
    void ReachOut(in DrawState state, UvRect uv, Vector2 low, Vector2 high, uint color)
    {
        float width = high.X - low.X, bottom = low.Y + Screen.Margin.Y, top = high.Y + Screen.Margin.Y;
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-Screen.Margin.X, Rim), (Screen.Width - Rim, Screen.Width + Screen.Margin.X)])
        {
            float left = from + Screen.Margin.X, right = to + Screen.Margin.X;
            List.Quad(state, new(left, bottom), new(right, bottom), new(right, top), new(left, top),
                Cut(uv, (from - low.X) / width, (to - low.X) / width), color);
        }
    }

    /// <summary>How much further than its picture the art for the sides reaches at each end, as a share of the picture's width.</summary>
    static float Beyond(Sprite distant, Sprite sprite) => (distant.Size.X / sprite.Size.X - 1) / 2;

    static UvRect Cut(UvRect uv, float from, float to) => uv with { Left = float.Lerp(uv.Left, uv.Right, from), Right = float.Lerp(uv.Left, uv.Right, to) };
}
