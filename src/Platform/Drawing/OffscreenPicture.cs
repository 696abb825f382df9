/*
 * Renders frames into a buffer of fixed size and hands them out as bitmaps. The constructor starts
 * SDL's video system, creates an OpenGL context with a hidden window, and fits the screen's
 * density and margin to the size. Take then uploads, draws, reads back and copies; calling Prepare
 * beforehand moves the upload out of it.
 */
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>Draws the game's pictures without a display, for files and tests.</summary>
public sealed class OffscreenPicture : IDisposable
{
    readonly GlContext context;
    readonly GlRenderer renderer;
    readonly uint frame, color;

    public OffscreenPicture(int width, int height)
    {
        (Width, Height) = (width, height);
        // SDL picks its driver when the video system starts, so the hint has to come before that.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Sdl.Check(Sdl.TryStart(SDL_InitFlags.SDL_INIT_VIDEO), "Starting the video system without a display");
        // The small window only provides the context. The picture's size comes from the render
        // buffer below.
        context = new("", 64, 64, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        renderer = new(context.Gl);
        var gl = context.Gl;
        frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        color = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, color);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, color);
        Screen.SetDensity(Area.Scale);
        Screen.SetMargin(Area.Margin);
    }

    public int Width { get; }
    public int Height { get; }
    public int DrawCalls => renderer.DrawCalls;

    /// <summary>
    /// Worked out on each use, so it follows the current Screen.Size.
    /// </summary>
    ViewArea Area => ViewArea.Fit(Screen.Size, Width, Height);

    /// <summary>Sends the last frame and its new art to the graphics card, so that <see cref="Take"/> only has to draw.</summary>
    public void Prepare() => renderer.Update(Picture.List);

    /// <summary>Draws the last frame, and returns it as a picture.</summary>
    public SKBitmap Take()
    {
        Prepare();
        renderer.Draw(Area, Width, Height, frame);
        // Reading takes from the frame buffer that is bound, which Draw leaves at its target. The
        // area covers the sides beside the game too.
        var pixels = renderer.Read(new(0, 0, Width, Height, Screen.Size)).Pixels;
        var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        // One copy is enough, as both have rows of Width * 4 bytes in the same channel order, top
        // row first.
        Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        return bitmap;
    }

    public void Dispose()
    {
        // The renderer and the buffers go first, because deleting them needs the context.
        renderer.Dispose();
        context.Gl.DeleteFramebuffer(frame);
        context.Gl.DeleteRenderbuffer(color);
        context.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
