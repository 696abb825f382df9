using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// What lies beside the screen in a wider window. Whatever spans the screen goes on there, soon out of focus and ever dimmer:
/// walls and ground as if mirrored at their ends, while of a whole picture only the outer part is stretched, lest its people come
/// twice. So it is lit, dimmed and faded like the game, which is drawn over its middle.
/// </summary>
public sealed partial class Surround
{
    /// <summary>So far from the screen nothing is sharp any more.</summary>
    const float Focus = 70;

    /// <summary>From here on it gets no darker.</summary>
    const float Far = 1200, FarLight = 0.4f;

    /// <summary>The outermost line of a picture may be half there, and more of a blurred one.</summary>
    const float Rim = 1.5f, Outline = 3, Blurred = 7;

    /// <summary>What reaches so far past an edge of the screen is meant to go on there.</summary>
    const float Crossing = 3;

    /// <summary>A place that has moved so far takes what stands across its edges with it.</summary>
    internal const float Leaving = 240;

    /// <summary>How much of a whole picture is seen on each side.</summary>
    const float OuterPart = 0.03f;

    /// <summary>What was drawn small and is shown so much larger, like a film of dust, has nothing to blur, and a wider outline.</summary>
    const float Magnified = 4;

    /// <summary>By how much the art of a page may be wider than the screen.</summary>
    const float PageEdge = 8;

    /// <summary>How far the page under the others has been turned: the next one fades in over all of it.</summary>
    float under;

    /// <summary>In units of the screen, from the lower left corner of the window.</summary>
    public DrawList List { get; } = new();

    /// <param name="uv">The part of the page that is shown; a mere column has nothing to mirror.</param>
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
        // A page that is being turned gives way to the next one; its surround stays where it is.
        if (high.X - low.X < Screen.Width - 1 || share <= 0 || away != 0 && high.X - low.X > Screen.Width + PageEdge) return;
        if (List.IndexCount == 0) under = away;
        var strip = new Strip(sprite, uv, low.Y, high.Y, MathF.Abs(away - under) <= PageEdge ? 1 : share, Screen.Margin.X + 2 * Rim, Rim + away - low.X, Rim + high.X - Screen.Width - away);
        float magnified = (high.X - low.X) / sprite.Size.X;
        if (uv.Left != uv.Right && magnified < Magnified)
        {
            var distant = Sprites.Distant(sprite);
            bool isWhole = low.Y < 1 && high.Y > Screen.Height - 1, isSoftItself = sprite is { GoesOn: true, Rims: null };
            if (distant == null && !isWhole) return;
            // Walls go on as they are once their art for the sides is drawn: till then, what stands in the middle would come twice.
            strip = strip with { IsStretched = isWhole && (!sprite.GoesOn || distant is { Page: null }) };
            if (distant is { Page: not null })
            {
                float beyond = Beyond(distant, sprite) * (high.X - low.X);
                var far = strip with { Sprite = distant, Uv = distant.Uv, PastLeft = strip.PastLeft + beyond, PastRight = strip.PastRight + beyond };
                Sides(state, far.Without(isSoftItself ? 0 : Blurred), left, right);
                if (isSoftItself) return;
                strip = strip with { Reach = Math.Min(Focus, Screen.Margin.X) };
            }
        }
        if (uv.Left != uv.Right) strip = strip.Without(magnified < Magnified ? Outline : Outline * magnified);
        Sides(state, strip, left, right);
    }

    /// <summary>What stands across one edge alone, like a tree, is whole.</summary>
    internal void Cross(in DrawState state, Sprite sprite, UvRect uv, Vector2 low, Vector2 high, float alpha, in EdgeColors colors)
    {
        if (Screen.IsTaller)
        {
            CrossEnds(state, sprite, uv, low, high, colors);
            return;
        }
        float width = high.X - low.X, before = -low.X, behind = high.X - Screen.Width;
        if (alpha <= 0 || width >= Screen.Width || before > Crossing == behind > Crossing || Math.Max(before, behind) >= width) return;
        var strip = new Strip(sprite, uv, low.Y, high.Y, alpha, Screen.Margin.X);
        if (before > 0) Part(state, strip, 0, before, before / width, 0, isLeft: true, colors.Left);
        else Part(state, strip, 0, behind, 1 - behind / width, 1, isLeft: false, colors.Right);
    }

    /// <summary>A picture of the whole window lies on both sides as it is.</summary>
    void ReachOut(in DrawState state, UvRect uv, Vector2 low, Vector2 high, uint color)
    {
        float width = high.X - low.X, bottom = low.Y + Screen.Margin.Y, top = high.Y + Screen.Margin.Y;
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-Screen.Margin.X, Rim), (Screen.Width - Rim, Screen.Width + Screen.Margin.X)])
        {
            float left = from + Screen.Margin.X, right = to + Screen.Margin.X;
            List.Quad(state, new(left, bottom), new(right, bottom), new(right, top), new(left, top), Cut(uv, (from - low.X) / width, (to - low.X) / width), color);
        }
    }

    /// <summary>How far the art for the sides reaches past each end of its picture, in widths of that.</summary>
    static float Beyond(Sprite distant, Sprite sprite) => (distant.Size.X / sprite.Size.X - 1) / 2;

    static UvRect Cut(UvRect uv, float from, float to) => uv with { Left = float.Lerp(uv.Left, uv.Right, from), Right = float.Lerp(uv.Left, uv.Right, to) };
}
