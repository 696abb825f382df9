using Silk.NET.OpenGL;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>Draws a draw list with OpenGL 3.3.</summary>
public sealed class GlRenderer : IDisposable
{
    static readonly DrawList nothing = new();

    readonly GL gl;
    readonly GlPrograms programs;
    readonly GlTextures textures;
    readonly GlMesh mesh;
    readonly GlMask mask;
    readonly GlSurround surround;
    readonly GlFlights flights;
    readonly DrawPlan plan = new();
    DrawList? uploaded;
    int uploadedVersion;

    public GlRenderer(GL gl)
    {
        this.gl = gl;
        programs = new(gl);
        textures = new(gl);
        mesh = new(gl);
        mask = new(gl);
        surround = new(gl, programs, textures);
        flights = new(gl, programs, textures);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
    }

    public int DrawCalls => plan.Calls.Count;

    /// <summary>
    /// Sends changes to the graphics card. Returns whether the picture has to be drawn, because it has changed or because the game wants a
    /// copy of it.
    /// </summary>
    public bool Update(DrawList list)
    {
        textures.DeleteReleased();
        bool changed = uploaded != list || uploadedVersion != list.Version;
        if (changed) Upload(list, Picture.Flights);
        bool sent = SendPages() | surround.Update(Picture.Surround);
        changed |= sent;
        // If this frame sends nothing else, one page of new art is sent early, so that the next screen finds its art on the card.
        if (!sent && Sprites.TakeFresh() is { } next) textures.Update(next);
        return changed || ScreenCopy.IsWanted;
    }

    void Upload(DrawList list, DrawList flying)
    {
        flights.Update(flying);
        plan.Build(list);
        mesh.Upload(list, plan.Marks);
        uploaded = list;
        uploadedVersion = list.Version;
    }

    /// <summary>Sends changed texture pages to the graphics card. False if no page has changed.</summary>
    bool SendPages()
    {
        bool sent = false;
        foreach (var page in plan.Pages) sent |= textures.Update(page);
        return sent;
    }

    /// <summary>
    /// Draws what <see cref="Update"/> has sent last, into a frame buffer of the given size. Frame buffer 0 is the window.
    /// </summary>
    public void Draw(in ViewArea area, int width, int height, uint target = 0)
    {
        var all = area with { X = 0, Y = 0, Width = width, Height = height };
        if (ScreenCopy.Part is { } part && uploaded is { } frame)
        {
            Upload(part.Picture, nothing);
            SendPages();
            surround.Update(part.Surround);
            Paint(area, width, height, target);
            ScreenCopy.DeliverPart(Read(all));
            Upload(frame, Picture.Flights);
            surround.Update(Picture.Surround);
        }
        Paint(area, width, height, target);
        if (ScreenCopy.IsWholeWanted) ScreenCopy.Deliver(Read(area));
        if (ScreenCopy.IsWindowWanted) ScreenCopy.DeliverWindow(Read(all));
    }

    void Paint(in ViewArea area, int width, int height, uint target)
    {
        if (plan.UsesMask) mask.Clear(width, height);
        mask.Close(target);
        Clear(area, width, height, target);
        bool inMask = false;
        foreach (var call in plan.Calls)
        {
            if (call.IntoMask != inMask)
            {
                inMask = call.IntoMask;
                if (inMask) mask.Open();
                else mask.Close(target);
            }
            for (int slot = 0; slot < call.PageCount; slot++) textures.Bind(plan.Pages[call.FirstPage + slot], slot);
            programs.Use(call, area.Screen);
            SetClip(area, call.Clip);
            mesh.Draw(call.FirstIndex, call.IndexCount);
        }
        if (inMask) mask.Close(target);
    }

    /// <summary>Reads the pixels of the drawn picture back from the graphics card.</summary>
    public TexturePage Read(in ViewArea area)
    {
        var page = new TexturePage(area.Width, area.Height);
        var rows = new byte[page.Pixels.Length];
        gl.ReadPixels<byte>(area.X, area.Y, (uint)area.Width, (uint)area.Height, PixelFormat.Bgra, PixelType.UnsignedByte, rows);
        int stride = area.Width * 4;
        for (int y = 0; y < area.Height; y++) rows.AsSpan((area.Height - 1 - y) * stride, stride).CopyTo(page.Pixels.AsSpan(y * stride));
        return page;
    }

    /// <summary>Removes the texture pages from the graphics card, so that another renderer can send them to its own.</summary>
    public void Dispose() => textures.DeleteAll();

    void Clear(in ViewArea area, int width, int height, uint target)
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        surround.Draw(area, width, height, target);
        flights.Draw(area, width, height, target);
        gl.Viewport(area.X, area.Y, (uint)area.Width, (uint)area.Height);
        gl.Enable(EnableCap.ScissorTest);
    }

    void SetClip(in ViewArea area, ClipRect? clip)
    {
        var all = new ClipRect(0, 0, area.Screen.X, area.Screen.Y);
        var (x, y, width, height) = area.ToPixels(clip?.Intersect(all) ?? all);
        gl.Scissor(x, y, width, height);
    }
}
