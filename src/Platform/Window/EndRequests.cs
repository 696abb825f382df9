using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Whoever ends the program from outside, at the end of the session or in the terminal, closes the window: what has to be
/// saved is saved. Asked a second time, the program ends at once.
/// </summary>
sealed class EndRequests : IDisposable
{
    readonly PosixSignalRegistration[] registrations;
    bool wasAsked;

    public EndRequests() =>
        registrations = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, Take));

    unsafe void Take(PosixSignalContext request)
    {
        request.Cancel = !wasAsked;
        wasAsked = true;
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }

    public void Dispose()
    {
        foreach (var registration in registrations) registration.Dispose();
    }
}
