using SDL;
using SkiaSharp;
using Velmorra.Engine.Storage;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>The program's icon, for its window and its notifications on the desktop.</summary>
sealed unsafe class AppIcon : IDisposable
{
    readonly SKBitmap? picture;

    public AppIcon()
    {
        picture = Read(Path.Combine(AppFolders.Shipped, "icon.ico"));
        if (picture != null)
            Surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
    }

    /// <summary>The icon's pixels. Null if the program has no icon file, like the tools.</summary>
    public SDL_Surface* Surface { get; }

    public void Dispose()
    {
        SDL_DestroySurface(Surface);
        picture?.Dispose();
    }

    static SKBitmap? Read(string file)
    {
        using var codec = File.Exists(file) ? SKCodec.Create(file) : null;
        return codec == null ? null : SKBitmap.Decode(codec, new(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
    }
}
