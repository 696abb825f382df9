using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// Draws what lies beside the game in a wide window, or above and below it in a tall one. The sides seldom change, so they are kept in a
/// picture as large as the window. Each frame only copies them from there.
/// </summary>
sealed class GlSurround(GL gl, GlPrograms programs, GlTextures textures)
{
    /// <summary>How many pixels the copied sides overlap the game. The game's outermost pixels may be half transparent.</summary>
    public const int Overlap = 2;

    readonly GlMesh mesh = new(gl);
    readonly DrawPlan plan = new();
    readonly GlFrame frame = new(gl);
    (int, int) drawn = (0, Trace(new()));
    bool isStale = true;

    /// <summary>Sends the draw list to the graphics card if it has changed. Returns whether the sides look different now.</summary>
    public bool Update(DrawList list)
    {
        var now = (list.IndexCount, Trace(list));
        bool isNew = now != drawn;
        if (isNew)
        {
            plan.Build(list);
            mesh.Upload(list, plan.Marks);
            drawn = now;
        }
        foreach (var page in plan.Pages) isNew |= textures.Update(page);
        isStale |= isNew;
        return isNew;
    }

    public void Draw(in ViewArea area, int width, int height, uint target)
    {
        if ((area.Width, area.Height) == (width, height)) return;
        isStale |= frame.Open(width, height);
        if (isStale) Paint(area, width, height);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame.Buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, target);
        if (area.X > 0)
        {
            Copy(0, 0, area.X + Overlap, height);
            Copy(area.X + area.Width - Overlap, 0, width, height);
        }
        else
        {
            Copy(0, 0, width, area.Y + Overlap);
            Copy(0, area.Y + area.Height - Overlap, width, height);
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
    }

    void Copy(int left, int bottom, int right, int top) =>
        gl.BlitFramebuffer(left, bottom, right, top, left, bottom, right, top, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);

    void Paint(in ViewArea area, int width, int height)
    {
        isStale = false;
        gl.ClearColor(Look.Bars.R, Look.Bars.G, Look.Bars.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        foreach (var call in plan.Calls)
        {
            for (int slot = 0; slot < call.PageCount; slot++) textures.Bind(plan.Pages[call.FirstPage + slot], slot);
            programs.Use(call, new Vector2(width, height) / area.Scales);
            mesh.Draw(call.FirstIndex, call.IndexCount);
        }
    }

    /// <summary>A hash of everything that a list draws. Lists that look the same have the same hash.</summary>
    static int Trace(DrawList list)
    {
        var trace = new HashCode();
        trace.AddBytes(MemoryMarshal.AsBytes(list.Vertices.AsSpan(0, list.VertexCount)));
        foreach (var batch in list.Batches) trace.Add(batch);
        return trace.ToHashCode();
    }
}
