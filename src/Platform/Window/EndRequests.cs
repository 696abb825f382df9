using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Closes the window when the system or a terminal tells the program to end, so that everything is saved. A second signal
/// within a few seconds ends the program at once. On Windows, <see cref="SignOut"/> hears of a session's end.
/// </summary>
sealed class EndRequests : IDisposable
{
    /// <summary>
    /// Milliseconds within which a second signal ends the program at once. Later it counts as a first one: the window may
    /// have asked about unsaved work, and the user has gone on with it.
    /// </summary>
    const long Moment = 5000;

    readonly PosixSignalRegistration[] registrations;
    readonly ManualResetEventSlim saved = new();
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
        // When its terminal is closed, Windows ends the program as soon as this method returns.
        if (OperatingSystem.IsWindows() && request is { Cancel: true, Signal: not PosixSignal.SIGINT }) saved.Wait();
    }

    /// <summary>To be called when everything is saved: a signal's handler may be waiting for it.</summary>
    public void Dispose()
    {
        saved.Set();
        foreach (var registration in registrations) registration.Dispose();
    }
}
