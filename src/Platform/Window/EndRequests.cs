using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Whoever ends the program from outside, at the end of the session or in the terminal, closes the window: what has to be
/// saved is saved. Asked twice in a moment, the program ends at once. On Windows, <see cref="SignOut"/> hears of a session's end.
/// </summary>
sealed class EndRequests : IDisposable
{
    /// <summary>In milliseconds. Later, the window may have asked about unsaved work, and somebody has gone on with it.</summary>
    const long Moment = 5000;

    readonly PosixSignalRegistration[] registrations;
    readonly ManualResetEventSlim closed = new();
    long askedAt = -Moment;

    public EndRequests() =>
        registrations = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, Take));

    unsafe void Take(PosixSignalContext request)
    {
        long now = Environment.TickCount64;
        request.Cancel = now - askedAt >= Moment;
        askedAt = now;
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
