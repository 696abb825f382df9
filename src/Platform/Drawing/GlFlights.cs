using System.Numerics;
using Silk.NET.OpenGL;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// Draws what flies beyond the game's screen, such as sparks, over what <see cref="GlSurround"/> shows there. All of it is drawn into a
/// picture of its own first, so that things of several layers, like people, fade as one.
/// </summary>
sealed class GlFlights(GL gl, GlPrograms programs, GlTextures textures)
{
    readonly GlMesh mesh = new(gl);
    readonly DrawPlan plan = new();
    readonly GlFrame frame = new(gl);
    readonly GlFading fading = new(gl);
    float reach;

    /// <summary>The part of the window that anything flies through.</summary>
    ClipRect way;

    /// <summary>Sends the draw list to the graphics card. The two lists from which it was copied send its texture pages.</summary>
    public void Update(DrawList list)
    {
        plan.Build(list);
        if (list.IndexCount == 0) return;
        mesh.Upload(list, plan.Marks);
        reach = Picture.FlightReach;
        way = WayOf(list);
    }

    static ClipRect WayOf(DrawList list)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < list.Batches.Count; i++)
        {
            // These only change what flies behind them.
            if (list.Batches[i].State is { Mask: MaskUse.Erase } or { Blend: Blend.Atop }) continue;
            int first = list.Batches[i].FirstVertex, end = i + 1 < list.Batches.Count ? list.Batches[i + 1].FirstVertex : list.VertexCount;
            foreach (ref readonly var corner in list.Vertices.AsSpan(first, end - first))
                (low, high) = (Vector2.Min(low, corner.Position), Vector2.Max(high, corner.Position));
        }
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    public void Draw(in ViewArea area, int width, int height, uint target)
    {
        if (plan.Calls.Count == 0 || (area.Width, area.Height) == (width, height)) return;
        Vector2 size = new(width, height), margin = new(area.X, area.Y), rim = new(GlSurround.Overlap);
        var window = new ViewArea(0, 0, width, height, size / area.Scales);
        var side = (area.X > 0 ? new Vector2(margin.X + rim.X, height) : new(width, margin.Y + rim.Y)) / area.Scales;
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.Enable(EnableCap.ScissorTest);
        foreach (var corner in (ReadOnlySpan<Vector2>)[default, window.Screen - side])
        {
            var part = way.Intersect(new(corner.X, corner.Y, side.X, side.Y));
            if (part is { Width: 0 } or { Height: 0 }) continue;
            frame.Open(width, height);
            Draw(window, part);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
            Cut(window, part);
            fading.Draw(frame.Texture, size, margin, reach * area.Scale);
        }
    }

    void Draw(in ViewArea window, ClipRect part)
    {
        Cut(window, part);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        foreach (var call in plan.Calls)
        {
            Cut(window, call.Clip?.Intersect(part) ?? part);
            for (int slot = 0; slot < call.PageCount; slot++) textures.Bind(plan.Pages[call.FirstPage + slot], slot);
            programs.Use(call, window.Screen);
            // Only what erases is marked for the mask here.
            var seen = call.IsAtop ? BlendingFactor.DstAlpha : call.IntoMask ? BlendingFactor.Zero : BlendingFactor.One;
            gl.BlendFunc(seen, BlendingFactor.OneMinusSrcAlpha);
            mesh.Draw(call.FirstIndex, call.IndexCount);
        }
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    void Cut(in ViewArea window, ClipRect part)
    {
        var (x, y, width, height) = window.ToPixels(part);
        gl.Scissor(x, y, width, height);
    }
}
