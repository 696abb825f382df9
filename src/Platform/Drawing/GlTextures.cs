/*
 * Mirrors texture pages on the graphics card. Update creates a texture when a page has none and
 * otherwise sends the areas that changed, going by the handle and version stored in the page
 * itself. Bind then makes the texture readable for shaders. DeleteReleased and DeleteAll remove
 * textures and set the handle back to 0, after which a later Update sends the page afresh.
 */
using Silk.NET.OpenGL;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>Keeps the texture pages on the graphics card, and sends only what changed.</summary>
sealed class GlTextures(GL gl)
{
    /// <summary>
    /// The pages that have a texture made here. Create adds to the list and Delete takes away.
    /// </summary>
    readonly List<TexturePage> pages = [];

    public void Bind(TexturePage page, int slot)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + slot);
        gl.BindTexture(TextureTarget.Texture2D, page.DeviceHandle);
    }

    /// <summary>Sends the changed parts of a texture page to the graphics card. False if nothing has changed.</summary>
    public bool Update(TexturePage page)
    {
        if (page.DeviceHandle != 0 && page.DeviceVersion == page.Version) return false;
        gl.ActiveTexture(TextureUnit.Texture0);
        if (page.DeviceHandle == 0)
        {
            Create(page);
            // Only the filled rows are sent. The rest of the new texture has room but no defined
            // content yet.
            Send(page, new(0, 0, page.Width, page.FilledRows));
        }
        else
        {
            gl.BindTexture(TextureTarget.Texture2D, page.DeviceHandle);
            for (int i = 0; i < page.Changes.Count; i++) Send(page, page.Changes[i]);
        }
        page.DeviceVersion = page.Version;
        return true;
    }

    void Send(TexturePage page, PageArea area)
    {
        if (area.Height == 0) return;
        // An area can be narrower than its page, so OpenGL must skip a whole page row from one
        // line to the next. In a page 1024 wide, the area at X 8, Y 2 starts at byte (2 * 1024 +
        // 8) * 4 = 8224.
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, page.Width);
        gl.TexSubImage2D<byte>(TextureTarget.Texture2D, 0, area.X, area.Y, (uint)area.Width, (uint)area.Height,
            PixelFormat.Bgra, PixelType.UnsignedByte, page.Pixels.AsSpan((area.Y * page.Width + area.X) * 4));
        // Zero means rows as wide as the upload itself, which other uploads rely on.
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    public void DeleteReleased()
    {
        // Runs backwards because Delete shifts the later entries down.
        for (int i = pages.Count - 1; i >= 0; i--)
            if (pages[i].Released) Delete(i);
    }

    public void DeleteAll()
    {
        while (pages.Count > 0) Delete(pages.Count - 1);
    }

    void Delete(int index)
    {
        gl.DeleteTexture(pages[index].DeviceHandle);
        pages[index].DeviceHandle = 0;
        pages.RemoveAt(index);
    }

    unsafe void Create(TexturePage page)
    {
        page.DeviceHandle = gl.GenTexture();
        pages.Add(page);
        gl.BindTexture(TextureTarget.Texture2D, page.DeviceHandle);
        // There are no smaller mipmap levels, and OpenGL's default filter would need them to read
        // the texture at all.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)page.Width, (uint)page.Height, 0,
            PixelFormat.Bgra, PixelType.UnsignedByte, null);
    }
}
