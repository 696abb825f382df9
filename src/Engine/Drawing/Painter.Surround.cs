using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

public sealed partial class Painter
{
    internal Surround Surround { get; } = new();

    /// <summary>
    /// Continues a sprite outside the screen, if it is at least as wide as the screen. A small one that is only enlarged, such as a glow,
    /// ends where it ends.
    /// </summary>
    void GoOn(Sprite sprite, UvRect uv, Vector2 corner, Vector2 size)
    {
        if (Screen.Margin == default) return;
        bool isLight = uv.Left != uv.Right && sprite.Size.X < Screen.Width - 1 && size.X * toScreen.M11 >= Screen.Width - 1;
        if (outlook.Reach == 0 && (toScreen.M12 != 0 || isLight)) Turned(sprite, uv, corner, size);
        // What is seen beyond the screen ends there as it is, like a board that still comes in from below a tall window.
        if (!CanGoOn || isLight || Screen.IsTaller && outlook.Reach > 0 && uv.Left != uv.Right) return;
        GoOn(sprite, uv, Vector2.Transform(corner, toScreen), Vector2.Transform(corner + size, toScreen), EdgeColors.Plain([tint, tint]));
    }

    /// <summary>Draws a large sprite, such as rays of light, outside the screen as far as it reaches. It may be rotated.</summary>
    void Turned(Sprite sprite, UvRect uv, Vector2 corner, Vector2 size)
    {
        var right = Vector2.TransformNormal(new(size.X, 0), toScreen);
        if (right.Length() < Screen.Width || state is not { Mask: MaskUse.None, Clip: null }) return;
        Vector2 origin = Vector2.Transform(corner, toScreen) + Screen.Margin, up = Vector2.TransformNormal(new(0, size.Y), toScreen);
        Surround.List.Quad(state with { Page = sprite.Page! }, origin, origin + right, origin + right + up, origin + up, uv, packedTint);
    }

    /// <summary>Draws a part of a texture page over a parallelogram, on the screen and outside it. Positions are in screen units.</summary>
    public void QuadEverywhere(TexturePage page, UvRect uv, Vector2 corner, Vector2 right, Vector2 up, uint color)
    {
        Quad(page, uv, corner, right, up, color);
        if (Screen.Margin == default) return;
        int vertex = Surround.List.VertexCount, index = Surround.List.IndexCount;
        corner += Screen.Margin;
        Surround.List.Quad(state with { Page = page }, corner, corner + right, corner + right + up, corner + up, uv, color);
        Surround.CoverFlights(vertex, index);
    }

    /// <summary>Draws the vertices of a mesh a second time, for the part of the window outside the screen.</summary>
    /// <param name="first">The number of the mesh's first vertex, as <see cref="Mesh"/> returned it.</param>
    public void ReachOut(TexturePage page, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices, int first)
    {
        if (Screen.Margin == default) return;
        int vertex = Surround.List.VertexCount, index = Surround.List.IndexCount;
        Surround.List.Reserve(state with { Page = page }, vertices.Length, indices.Length, out var copies, out var numbers, out int start);
        for (int i = 0; i < vertices.Length; i++) copies[i] = new(vertices[i].Position + Screen.Margin, vertices[i].Uv, vertices[i].Color);
        for (int i = 0; i < indices.Length; i++) numbers[i] = indices[i] - first + start;
        Surround.CoverFlights(vertex, index);
    }

    /// <summary>
    /// Whether pictures can be continued outside the screen at all. False if the window shows nothing
    /// there, or if the visual is masked, clipped or rotated.
    /// </summary>
    internal bool CanGoOn => Screen.Margin != default && state is { Mask: MaskUse.None, Clip: null } && toScreen is { M12: 0, M21: 0 };

    /// <summary>Continues a sprite outside the screen. Its lower left and upper right corner are given in screen units.</summary>
    /// <param name="isPart">
    /// Whether the sprite is only a part of a scene, such as a tree in a garden. If it stands across an
    /// edge of the screen, its outer part is drawn too.
    /// </param>
    internal void GoOn(Sprite sprite, UvRect uv, Vector2 low, Vector2 high, in EdgeColors colors, float air = 0, bool isPart = false)
    {
        // A mirrored sprite goes on mirrored.
        if (low.X > high.X) uv = uv with { Left = uv.Right, Right = uv.Left };
        (low, high) = (Vector2.Min(low, high), Vector2.Max(low, high));
        var look = With(sprite.Page!, Blend.Normal, air);
        int vertex = Surround.List.VertexCount, index = Surround.List.IndexCount;
        Surround.GoOn(look, sprite, uv, low, high, colors, isPart);
        // A page that slides away covers nothing.
        if (low.X <= 1 && high.X >= Screen.Width - 1) Surround.CoverFlights(vertex, index);
        if (isPart) Surround.Cross(look, sprite, uv, low, high, ShareOfParts, colors);
    }
}
