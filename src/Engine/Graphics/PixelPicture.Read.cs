using SkiaSharp;

namespace Velmorra.Engine.Graphics;

public sealed partial class PixelPicture
{
    /// <summary>Reads a picture from the bytes of a file. Null if they aren't a picture, or only the beginning of one.</summary>
    public static PixelPicture? Read(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null) return null;
        using var shown = new SKBitmap(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        if (codec.GetPixels(shown.Info, shown.GetPixels()) != SKCodecResult.Success) return null;
        var picture = new PixelPicture(shown.Width, shown.Height);
        for (int y = 0; y < shown.Height; y++)
            shown.GetPixelSpan().Slice(y * shown.RowBytes, shown.Width * 4).CopyTo(picture.Page.Pixels.AsSpan(y * shown.Width * 4));
        picture.Apply();
        return picture;
    }
}
