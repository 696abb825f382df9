using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Sixty frames a second on every display. Frames begin on an even beat, so each counts exactly 1/60 s, or several when
/// one took too long: motion stays smooth whatever the clock jitters.
/// </summary>
public sealed class FramePacer
{
    const long Beat = 1_000_000_000 / 60;

    long last = (long)SDL_GetTicksNS();

    /// <summary>Sleeps until the next beat; returns the time since the one before.</summary>
    public TimeSpan Wait()
    {
        long now = (long)SDL_GetTicksNS();
        long beats = Beats(now - last);
        long next = last + beats * Beat;
        if (next > now) SDL_DelayPrecise((ulong)(next - now));
        last = next;
        return beats * TimeSpan.FromSeconds(1) / 60;
    }

    /// <summary>After a pause time does not count.</summary>
    public void Restart() => last = (long)SDL_GetTicksNS();

    /// <summary>A frame that ends just past its beat still keeps to it.</summary>
    static long Beats(long passed) => Math.Max(1, (passed + Beat * 3 / 4) / Beat);
}
