namespace Velmorra.Engine;

/// <summary>
/// Times are counted in whole ticks of 1/600,000 s and rounded only once. So equal lengths end in the same frame, and the
/// parts of a sequence add up exactly.
/// </summary>
public static class Ticks
{
    public const long PerSecond = 600_000;

    public static long From(float seconds) => (long)Math.Round(seconds * (double)PerSecond);
    public static long From(TimeSpan time) => (long)Math.Round(time.Ticks * (PerSecond / (double)TimeSpan.TicksPerSecond));
    public static float ToSeconds(long ticks) => (float)(ticks / (double)PerSecond);
}
