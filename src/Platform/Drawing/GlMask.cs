using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>
/// The mask that limits where pictures are visible, with one number for each pixel of the screen. Unlike a stencil, the mask has soft
/// edges, and pictures inside and outside the mask can share a draw call.
/// </summary>
sealed class GlMask(GL gl)
{
    const int Slot = DrawPlan.PagesPerCall;

    readonly uint frame = gl.GenFramebuffer();
    uint texture;
    int width, height;

    /// <summary>Empties the mask, and resizes it if the picture's size has changed.</summary>
    public void Clear(int pictureWidth, int pictureHeight)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        if ((width, height) != (pictureWidth, pictureHeight)) Create(pictureWidth, pictureHeight);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
    }

    /// <summary>Directs all further drawing into the mask.</summary>
    public void Open()
    {
        Bind(0);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
    }

    /// <summary>Directs all further drawing into the picture again, where shaders can read the mask.</summary>
    public void Close(uint picture)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, picture);
        Bind(texture);
    }

    void Bind(uint handle)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + Slot);
        gl.BindTexture(TextureTarget.Texture2D, handle);
    }

    unsafe void Create(int newWidth, int newHeight)
    {
        (width, height) = (newWidth, newHeight);
        if (texture != 0) gl.DeleteTexture(texture);
        texture = gl.GenTexture();
        Bind(texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.R8, (uint)width, (uint)height, 0, PixelFormat.Red, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Nearest);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
    }
}
