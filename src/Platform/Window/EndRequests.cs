using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Whoever ends the program from outside, at the end of the session or in the terminal, closes the window: what has to be
/// saved is saved. Asked a second time, the program ends at once. On Windows, <see cref="SignOut"/> hears of a session's end.
/// </summary>
sealed class EndRequests : IDisposable
{
    readonly PosixSignalRegistration[] registrations;
    readonly ManualResetEventSlim closed = new();
    bool wasAsked;

    public EndRequests() =>
        registrations = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, Take));

    unsafe void Take(PosixSignalContext request)
    {
        request.Cancel = !wasAsked;
        wasAsked = true;
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
        // Who closes the terminal there ends the program as soon as this returns.
        if (OperatingSystem.IsWindows() && request is { Cancel: true, Signal: not PosixSignal.SIGINT }) closed.Wait();
    }

    /// <summary>The window is closed.</summary>
    public void Dispose()
    {
        closed.Set();
        foreach (var registration in registrations) registration.Dispose();
    }
}
