using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>A picture that is drawn on the graphics card and read there later.</summary>
sealed class GlFrame(GL gl, InternalFormat format = InternalFormat.Rgba8, PixelFormat content = PixelFormat.Rgba)
{
    int width, height;

    public uint Buffer { get; } = gl.GenFramebuffer();
    public uint Texture { get; private set; }

    /// <summary>Directs all further drawing into the picture. True if the picture is new, because its size has changed.</summary>
    public bool Open(int newWidth, int newHeight)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Buffer);
        if ((width, height) == (newWidth, newHeight)) return false;
        (width, height) = (newWidth, newHeight);
        Create();
        return true;
    }

    unsafe void Create()
    {
        if (Texture != 0) gl.DeleteTexture(Texture);
        Texture = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, content, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Nearest);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
    }
}
