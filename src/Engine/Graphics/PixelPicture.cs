using System.Numerics;
using System.Runtime.InteropServices;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>A picture whose pixels the game reads and writes. Rows run upwards, as everywhere in the game.</summary>
public sealed partial class PixelPicture(int width, int height, float pixelsPerUnit = 1) : IDisposable
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public TexturePage Page { get; } = new(width, height);

    /// <summary>One row of premultiplied pixels, each 0xAARRGGBB.</summary>
    public Span<uint> Row(int y) =>
        MemoryMarshal.Cast<byte, uint>(Page.Pixels.AsSpan((Height - 1 - y) * Width * 4, Width * 4));

    public Color this[int x, int y]
    {
        get
        {
            uint pixel = Row(y)[x];
            float alpha = (pixel >> 24) / 255f;
            if (alpha == 0) return Color.Clear;
            return new((pixel >> 16 & 255) / 255f / alpha, (pixel >> 8 & 255) / 255f / alpha, (pixel & 255) / 255f / alpha, alpha);
        }
        set => Row(y)[x] = new Color(value.B * value.A, value.G * value.A, value.R * value.A, value.A).Packed;
    }

    /// <summary>Makes changed pixels visible on the screen.</summary>
    public void Apply()
    {
        Page.Changed(new(0, 0, Width, Height));
        Picture.Changed();
    }

    /// <summary>A part of the picture as a sprite; its pivot is the lower left unless given.</summary>
    public Sprite Cut(string name, int x, int y, int width, int height, Vector2 pivot = default) =>
        new(name, new Vector2(width, height) / pixelsPerUnit, pivot)
        {
            Page = Page,
            Uv = new((float)x / Width, 1 - (float)(y + height) / Height, (float)(x + width) / Width, 1 - (float)y / Height),
        };

    public Sprite Whole(string name, Vector2 pivot = default) => Cut(name, 0, 0, Width, Height, pivot);

    /// <summary>Removes the picture from the graphics card. Sprites that were cut from it must not be shown any more.</summary>
    public void Dispose() => Page.Release();
}
