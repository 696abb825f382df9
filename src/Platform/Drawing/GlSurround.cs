using System.Numerics;
using Silk.NET.OpenGL;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// Draws the surround's picture around the game, as large as the window, in one call. Its mesh is made anew only when the
/// window or the picture changes.
/// </summary>
sealed class GlSurround(GL gl, GlPrograms programs, GlTextures textures)
{
    /// <summary>The shadow that the game throws: how much of the light is left, so many units from the game's edge.</summary>
    static readonly (float Distance, float Light)[] shadow = [(0, 0.4f), (8, 0.53f), (22, 0.74f), (42, 0.92f), (66, 1)];

    readonly GlMesh mesh = new(gl);
    readonly DrawList list = new();
    (ViewArea, Vector2, TexturePage, UvRect) drawn;

    public void Draw(in ViewArea area, int width, int height)
    {
        if ((area.Width, area.Height) == (width, height) || Surround.Sprite is not { Page: { } page } sprite) return;
        var window = new Vector2(width, height);
        var wanted = (area, window, page, sprite.Uv);
        if (drawn != wanted)
        {
            Build(area, window, page, sprite);
            drawn = wanted;
        }
        textures.Update(page);
        textures.Bind(page, 0);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        programs.Use(new() { PageCount = 1 }, window);
        mesh.Draw(0, list.IndexCount);
    }

    /// <summary>Frames within frames, from the game's edge outwards. What lies outside of the window costs nothing.</summary>
    void Build(in ViewArea area, Vector2 window, TexturePage page, Sprite sprite)
    {
        list.Clear();
        list.Reserve(new(page), (shadow.Length + 1) * 4, shadow.Length * 24, out var vertices, out var indices, out _);
        var shown = sprite.Size * Math.Max(window.X / sprite.Size.X, window.Y / sprite.Size.Y);
        for (int ring = 0; ring <= shadow.Length; ring++)
        {
            bool last = ring == shadow.Length;
            var (distance, light) = last ? (Math.Max(window.X, window.Y), 1) : shadow[ring];
            float reach = last ? distance : distance * area.Scale;
            uint color = Color.Lerp(Color.Black, Surround.Light, light).Packed;
            for (int corner = 0; corner < 4; corner++)
            {
                var place = new Vector2(
                    corner is 0 or 3 ? area.X - reach : area.X + area.Width + reach,
                    corner < 2 ? area.Y - reach : area.Y + area.Height + reach);
                var part = (place - window / 2) / shown + new Vector2(0.5f);
                var uv = sprite.Uv;
                vertices[ring * 4 + corner] = new(place,
                    new(float.Lerp(uv.Left, uv.Right, part.X), float.Lerp(uv.Bottom, uv.Top, part.Y)), color);
            }
        }
        for (int side = 0; side < shadow.Length * 4; side++)
        {
            int next = side % 4 == 3 ? side - 3 : side + 1;
            ReadOnlySpan<int> triangles = [side, next, next + 4, side, next + 4, side + 4];
            triangles.CopyTo(indices[(side * 6)..]);
        }
        mesh.Upload(list, new uint[list.VertexCount]);
    }
}
