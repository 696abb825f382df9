using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Keeps the game at 60 frames a second on every display. Each frame counts as exactly 1/60 s, or as a multiple of that if it took too
/// long. So motion stays smooth even if the clock jitters.
/// </summary>
public sealed class FramePacer
{
    const long Beat = 1_000_000_000 / 60;

    long last = (long)SDL_GetTicksNS();

    /// <summary>Sleeps until the next frame is due. Returns the time since the previous frame, as a multiple of 1/60 s.</summary>
    public TimeSpan Wait()
    {
        long now = (long)SDL_GetTicksNS();
        long beats = Beats(now - last);
        long next = last + beats * Beat;
        if (next > now) SDL_DelayPrecise((ulong)(next - now));
        last = next;
        return beats * TimeSpan.FromSeconds(1) / 60;
    }

    /// <summary>Restarts the measurement, so that a pause doesn't count as frame time.</summary>
    public void Restart() => last = (long)SDL_GetTicksNS();

    /// <summary>How many frames the passed time counts as. A slightly late frame still counts as one.</summary>
    static long Beats(long passed) => Math.Max(1, (passed + Beat * 3 / 4) / Beat);
}
