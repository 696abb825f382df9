using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public sealed partial class PixelPicture
{
    /// <summary>A picture that came as a file; null for bytes that are none.</summary>
    public static PixelPicture? Read(byte[] file)
    {
        using var bitmap = SKBitmap.Decode(file);
        if (bitmap == null) return null;
        using var shown = bitmap.Copy(SKColorType.Bgra8888);
        var picture = new PixelPicture(shown.Width, shown.Height);
        for (int y = 0; y < shown.Height; y++)
            shown.GetPixelSpan().Slice(y * shown.RowBytes, shown.Width * 4).CopyTo(picture.Page.Pixels.AsSpan(y * shown.Width * 4));
        picture.Apply();
        return picture;
    }
}
