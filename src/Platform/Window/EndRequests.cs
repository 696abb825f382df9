using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Closes the window when the system or a terminal asks the program to end, so that everything is saved. A second signal within a few
/// seconds ends the program at once. On Windows, <see cref="SignOut"/> handles the end of a session.
/// </summary>
sealed class EndRequests : IDisposable
{
    /// <summary>
    /// Milliseconds within which a second signal ends the program at once. After that, the next signal counts as a first one again.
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
        // When a terminal closes, Windows ends the program as soon as this method returns. So the method waits until everything is saved.
        if (OperatingSystem.IsWindows() && request is { Cancel: true, Signal: not PosixSignal.SIGINT }) saved.Wait();
    }

    /// <summary>Tells a waiting signal handler that everything is saved.</summary>
    public void Dispose()
    {
        saved.Set();
        foreach (var registration in registrations) registration.Dispose();
    }
}
