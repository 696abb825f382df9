using SDL;
using Silk.NET.OpenGL;
using Velmorra.Engine;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>A visible or hidden window, with an OpenGL 3.3 context that is current on this thread.</summary>
sealed unsafe class GlContext : IDisposable
{
    readonly SDL_GLContextState* context;

    public GlContext(string title, int width, int height, SDL_WindowFlags flags)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        Window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        Sdl.Check(Window != null, "Opening a window");
        context = SDL_GL_CreateContext(Window);
        Sdl.Check(context != null, "Starting OpenGL 3.3");
        SDL_GL_SetSwapInterval(0);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    public SDL_Window* Window { get; }
    public GL Gl { get; }

    /// <summary>Tells the game which display and graphics card it runs on.</summary>
    public void Describe()
    {
        const float plain = 96;
        var display = SDL_GetDisplayForWindow(Window);
        if (SDL_GetCurrentDisplayMode(display) is var mode && mode != null)
            DeviceInfo.Screen = new((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density), plain * SDL_GetDisplayContentScale(display));
        DeviceInfo.Card = new(Gl.GetStringS(StringName.Renderer), Gl.GetStringS(StringName.Version),
            Gl.GetInteger(GetPName.MaxTextureSize), FindMemory() / 1024);
    }

    /// <summary>
    /// The graphics card's memory in kilobytes. 0 if the driver has neither extension. The second extension only reports free memory, which
    /// is nearly all memory when the game starts.
    /// </summary>
    int FindMemory()
    {
        const GetPName dedicated = (GetPName)0x9047, freeForTextures = (GetPName)0x87FC;
        if (SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info")) return Gl.GetInteger(dedicated);
        if (!SDL_GL_ExtensionSupported("GL_ATI_meminfo")) return 0;
        Span<int> kilobytes = stackalloc int[4];
        Gl.GetInteger(freeForTextures, kilobytes);
        return kilobytes[0];
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Window);
    }
}
