using SDL;
using static SDL.SDL3;

namespace Velmorra.Platform;

static class Sdl
{
    /// <summary>Starts a part of SDL. False if the machine doesn't support that part.</summary>
    public static bool TryStart(SDL_InitFlags part) => SDL_Init(part);

    public static void Check(bool done, string what)
    {
        if (!done) throw new InvalidOperationException($"{what} failed: {SDL_GetError()}");
    }
}
