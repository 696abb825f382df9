using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>A texture page shared by many pictures; let go when the last of them has left.</summary>
sealed class AtlasPage(int width, int height)
{
    readonly Skyline skyline = new(width, height);

    public TexturePage Texture { get; } = new(width, height);
    public int Pictures { get; private set; }

    /// <summary>No picture joins it any more.</summary>
    public bool IsClosed { get; private set; }

    public bool TryReserve(int wide, int high, out AtlasPlace place)
    {
        place = default;
        if (IsClosed || !skyline.TryPlace(wide + 2, high + 2, out int x, out int y)) return false;
        Pictures++;
        place = new(this, x + 1, y + 1, wide, high);
        return true;
    }

    public void Leave()
    {
        Pictures--;
        ReleaseIfDone();
    }

    public void Close()
    {
        IsClosed = true;
        ReleaseIfDone();
    }

    void ReleaseIfDone()
    {
        if (IsClosed && Pictures == 0) Texture.Release();
    }
}

/// <summary>Room for one picture, with a margin of one pixel around it.</summary>
readonly record struct AtlasPlace(AtlasPage Page, int X, int Y, int Width, int Height)
{
    public UvRect Uv
    {
        get
        {
            float w = Page.Texture.Width, h = Page.Texture.Height;
            return new(X / w, Y / h, (X + Width) / w, (Y + Height) / h);
        }
    }

    /// <summary>Draws straight into the page, on any thread; sizes are units that fill the place.</summary>
    public unsafe void Paint(float unitsWide, float unitsHigh, Action<SKCanvas> paint)
    {
        var texture = Page.Texture;
        fixed (byte* pixels = &texture.Pixels[(Y * texture.Width + X) * 4])
        {
            var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)pixels, texture.Width * 4);
            surface.Canvas.Clear();
            surface.Canvas.Scale(Width / unitsWide, Height / unitsHigh);
            paint(surface.Canvas);
        }
        SpreadEdges();
    }

    /// <summary>Repeats the outermost pixels in the margin, so that a scaled picture keeps full colour up to its edge.</summary>
    void SpreadEdges()
    {
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(Page.Texture.Pixels);
        int stride = Page.Texture.Width, first = Y * stride + X;
        for (int row = 0, at = first; row < Height; row++, at += stride)
        {
            pixels[at - 1] = pixels[at];
            pixels[at + Width] = pixels[at + Width - 1];
        }
        int last = first + (Height - 1) * stride;
        pixels.Slice(first - 1, Width + 2).CopyTo(pixels[(first - 1 - stride)..]);
        pixels.Slice(last - 1, Width + 2).CopyTo(pixels[(last - 1 + stride)..]);
    }

    /// <summary>Tells the platform to upload the place.</summary>
    public void Show() => Page.Texture.Changed(Y - 1, Y + Height + 1);
}
