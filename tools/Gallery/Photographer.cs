using SkiaSharp;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Platform;

namespace Velmorra.Gallery;

/// <summary>Takes pictures of scenes in frames of exactly 1/60 s, so that a scene always gives the same ones.</summary>
sealed class Photographer(int width, int height) : IDisposable
{
    readonly OffscreenPicture picture = new(width, height);

    public int DrawCalls => picture.DrawCalls;

    /// <summary>
    /// Takes a picture of a scene after the given number of seconds. A strip is several pictures side by side, taken at
    /// even intervals up to that time. They begin after <paramref name="from"/> seconds.
    /// </summary>
    public SKBitmap Shoot(GalleryScene scene, float after, int strip = 1, float from = 0, Action<string>? onError = null)
    {
        scene.Enter(onError);
        Step();
        int frames = Math.Max(1, (int)MathF.Round(after * 60)), first = (int)MathF.Round(from * 60);
        if (strip <= 1)
        {
            for (int i = 1; i < frames; i++) Step();
            return picture.Take();
        }
        var all = new SKBitmap(new SKImageInfo(width * strip, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(all);
        for (int i = 0, frame = 1; i < strip; i++)
        {
            for (; frame < first + (frames - first) * (i + 1) / strip; frame++) Step();
            using var one = picture.Take();
            canvas.DrawBitmap(one, i * width, 0, SKSamplingOptions.Default);
        }
        return all;
    }

    public SKBitmap Take() => picture.Take();

    /// <summary>Plays a frame and waits for its art, so that pictures show all of it.</summary>
    public void Step()
    {
        Sprites.WaitUntilReady();
        GameLoop.Step();
        Sprites.WaitUntilReady();
        if (ScreenCopy.IsWanted) picture.Take().Dispose();
    }

    public void Dispose() => picture.Dispose();

    public static void Save(SKBitmap bitmap, string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 90);
    }

    /// <summary>Whether all pixels are equal: nothing was drawn.</summary>
    public static bool IsEmpty(SKBitmap bitmap)
    {
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        return !pixels.ContainsAnyExcept(pixels[0]);
    }
}
