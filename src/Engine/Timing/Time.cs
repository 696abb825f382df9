namespace Velmorra.Engine;

/// <summary>The clocks of the running frame.</summary>
public static class Time
{
    /// <summary>The most ticks that one frame counts for, even if the game was blocked for longer.</summary>
    const long LongestFrame = Ticks.PerSecond / 10;
    public const long FixedTicks = Ticks.PerSecond / 50;

    static TimeSpan? started;
    static long? steppedReal;

    public static int Frame { get; private set; }
    public static float Scale { get; set; } = 1;

    /// <summary>Game time in ticks: stands still at scale 0.</summary>
    public static long GameTicks { get; private set; }
    /// <summary>Like <see cref="GameTicks"/>, but whatever the scale. Stands still while the window is minimised.</summary>
    public static long UnscaledTicks { get; private set; }
    public static long FrameGameTicks { get; private set; }
    public static long FrameUnscaledTicks { get; private set; }

    public static float Now => Ticks.ToSeconds(GameTicks);
    public static float UnscaledNow => Ticks.ToSeconds(UnscaledTicks);

    /// <summary>Game seconds of this frame, or of the fixed step that is running.</summary>
    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }

    /// <summary>
    /// The ticks of real time since the start, including the time in which the window is minimised or the machine sleeps. If a test
    /// steps the frames, only these steps count.
    /// </summary>
    public static long RealTicks => steppedReal ?? (started is { } start ? Ticks.From(SleeplessClock.Now - start) : 0);
    public static float RealNow => Ticks.ToSeconds(RealTicks);

    internal static long FixedDone { get; private set; }

    internal static void BeginFrame(long elapsed, bool stepped)
    {
        steppedReal = stepped ? RealTicks + elapsed : null;
        if (!stepped) started ??= SleeplessClock.Now;
        Frame++;
        FrameUnscaledTicks = stepped ? elapsed : Math.Clamp(elapsed, 0, LongestFrame);
        FrameGameTicks = (long)Math.Round(FrameUnscaledTicks * (double)Scale);
        UnscaledTicks += FrameUnscaledTicks;
        GameTicks += FrameGameTicks;
        UnscaledDelta = Ticks.ToSeconds(FrameUnscaledTicks);
        Delta = Ticks.ToSeconds(FrameGameTicks);
    }

    internal static bool TakeFixedStep()
    {
        if (FixedDone + FixedTicks > GameTicks)
        {
            Delta = Ticks.ToSeconds(FrameGameTicks);
            return false;
        }
        FixedDone += FixedTicks;
        Delta = Ticks.ToSeconds(FixedTicks);
        return true;
    }

    internal static void Reset()
    {
        Frame = 0;
        Scale = 1;
        GameTicks = UnscaledTicks = FrameGameTicks = FrameUnscaledTicks = FixedDone = 0;
        Delta = UnscaledDelta = 0;
        steppedReal = null;
        started = null;
    }
}
