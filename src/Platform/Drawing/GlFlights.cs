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

    public void Update(DrawList list)
    {
        plan.Build(list);
        if (list.IndexCount == 0) return;
        mesh.Upload(list, plan.Marks);
        foreach (var page in plan.Pages) textures.Update(page);
        reach = Picture.FlightReach;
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
            var part = new ClipRect(corner.X, corner.Y, side.X, side.Y);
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
            gl.BlendFunc(call.IntoMask ? BlendingFactor.Zero : BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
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
