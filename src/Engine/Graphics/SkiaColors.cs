/*
 * Unpacks the engine's colours for Skia.
 */
using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public static class SkiaColors
{
    public static SKColor ToSkia(this Color color)
    {
        uint packed = color.Packed;
        // Red is the lowest byte, alpha the highest: 0xFF0000FF gives opaque red.
        return new((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
    }
}
