using SkiaSharp;
using Velmorra.Engine.Storage;

namespace Velmorra.Engine.Graphics;

/// <summary>Saves pictures of the screen.</summary>
public static class Screenshot
{
    /// <summary>Saves the current frame as a PNG file. Without a window, no file is written.</summary>
    public static async Task Save(string path)
    {
        var copy = ScreenCopy.Take();
        await Async.NextFrame();
        await Async.NextFrame();
        if (copy.Page is not { } page) return;
        var pixels = page.Pixels.ToArray();
        var (width, height) = (page.Width, page.Height);
        ScreenCopy.Release(copy);
        await Async.OnWorker(() =>
        {
            using var picture = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels);
            using var file = picture.Encode(SKEncodedImageFormat.Png, 90);
            SafeFile.WriteBytes(path, file.AsSpan());
            return path;
        });
    }
}
