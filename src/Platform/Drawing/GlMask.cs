using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>
/// The mask that limits where pictures are visible, with one number for each pixel of the screen. Unlike a stencil, the mask has soft
/// edges, and pictures inside and outside the mask can share a draw call.
/// </summary>
sealed class GlMask(GL gl)
{
    const int Slot = DrawPlan.PagesPerCall;

    readonly GlFrame frame = new(gl, InternalFormat.R8, PixelFormat.Red);

    /// <summary>Empties the mask, and resizes it if the picture's size has changed.</summary>
    public void Clear(int pictureWidth, int pictureHeight)
    {
        frame.Open(pictureWidth, pictureHeight);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
    }

    /// <summary>Directs all further drawing into the mask.</summary>
    public void Open()
    {
        Bind(0);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Buffer);
    }

    /// <summary>Directs all further drawing into the picture again, where shaders can read the mask.</summary>
    public void Close(uint picture)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, picture);
        Bind(frame.Texture);
    }

    void Bind(uint handle)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + Slot);
        gl.BindTexture(TextureTarget.Texture2D, handle);
    }
}
