using Silk.NET.OpenGL;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>Draws a draw list with OpenGL 3.3.</summary>
public sealed class GlRenderer : IDisposable
{
    readonly GL gl;
    readonly GlProgram program;
    readonly GlTextures textures;
    readonly GlMesh mesh;
    readonly DrawPlan plan = new();
    DrawList? uploaded;
    int uploadedVersion;

    public GlRenderer(GL gl)
    {
        this.gl = gl;
        program = new(gl);
        textures = new(gl);
        mesh = new(gl);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
    }

    public int DrawCalls => plan.Calls.Count;

    /// <summary>Sends what is new to the graphics card. Returns false when the last picture is still the right one.</summary>
    public bool Update(DrawList list)
    {
        textures.DeleteReleased();
        bool changed = uploaded != list || uploadedVersion != list.Version;
        if (changed)
        {
            plan.Build(list);
            mesh.Upload(list, plan.Marks);
            uploaded = list;
            uploadedVersion = list.Version;
        }
        foreach (var page in plan.Pages) changed |= textures.Update(page);
        return changed || ScreenCopy.IsWanted;
    }

    /// <summary>Draws what the last update brought.</summary>
    public void Draw(in ViewArea area)
    {
        Clear(area);
        program.SetScreen(area.Screen);
        gl.Viewport(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        for (int i = 0; i < plan.Calls.Count; i++)
        {
            var call = plan.Calls[i];
            int end = i + 1 < plan.Calls.Count ? plan.Calls[i + 1].FirstPage : plan.Pages.Count;
            for (int p = call.FirstPage; p < end; p++) textures.Bind(plan.Pages[p], p - call.FirstPage);
            SetClip(area, call.Clip);
            SetMask(call.Mask);
            mesh.Draw(call.FirstIndex, call.IndexCount);
        }
        if (ScreenCopy.IsWanted) ScreenCopy.Deliver(Read(area));
    }

    /// <summary>The pixels of the drawn picture.</summary>
    public TexturePage Read(in ViewArea area)
    {
        var page = new TexturePage(area.Width, area.Height);
        var rows = new byte[page.Pixels.Length];
        gl.ReadPixels<byte>(area.X, area.Y, (uint)area.Width, (uint)area.Height, PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        int stride = area.Width * 4;
        for (int y = 0; y < area.Height; y++) rows.AsSpan((area.Height - 1 - y) * stride, stride).CopyTo(page.Pixels.AsSpan(y * stride));
        return page;
    }

    /// <summary>Takes back the pages, so that another renderer can show them.</summary>
    public void Dispose() => textures.DeleteAll();

    void Clear(in ViewArea area)
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.ColorMask(true, true, true, true);
        gl.ClearColor(Look.Bars.R, Look.Bars.G, Look.Bars.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.StencilBufferBit);
        gl.Enable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 1);
        gl.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    void SetClip(in ViewArea area, ClipRect? clip)
    {
        var (x, y, width, height) = area.ToPixels(new ClipRect(0, 0, area.Screen.X, area.Screen.Y).Intersect(clip ?? new(0, 0, area.Screen.X, area.Screen.Y)));
        gl.Scissor(x, y, width, height);
    }

    void SetMask(MaskUse mask)
    {
        bool writes = mask is MaskUse.Write or MaskUse.Erase;
        program.SetMasking(writes);
        gl.ColorMask(!writes, !writes, !writes, !writes);
        if (mask == MaskUse.None)
        {
            gl.Disable(EnableCap.StencilTest);
            return;
        }
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(writes ? StencilFunction.Always : StencilFunction.Equal, mask == MaskUse.Erase ? 0 : 1, 255);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, writes ? StencilOp.Replace : StencilOp.Keep);
    }
}
