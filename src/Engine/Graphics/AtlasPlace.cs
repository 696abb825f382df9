using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

/// <summary>The place of a picture on a texture page, in pixels. A margin of one pixel lies around it.</summary>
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

    /// <summary>Draws a picture directly into the memory of the page. Can be called from any thread.</summary>
    /// <param name="unit">How many pixels wide and high a unit of the canvas is.</param>
    public void Paint(Vector2 unit, Action<SKCanvas> paint)
    {
        PageCanvas.Paint(Page.Texture, X, Y, Width, Height, unit, paint);
        SpreadEdges();
    }

    /// <summary>Repeats the outermost pixels in the margin, so that a scaled picture keeps full colour up to its edge.</summary>
    void SpreadEdges()
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(Page.Texture.Pixels.AsSpan());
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

    public void Leave() => Page.Leave(this);

    /// <summary>Has the platform send the picture to the graphics card.</summary>
    public void Show() => Sprites.Refresh(Page.Texture, new(X - 1, Y - 1, Width + 2, Height + 2));
}
