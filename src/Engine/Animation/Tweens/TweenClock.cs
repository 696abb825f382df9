namespace Velmorra.Engine.Animation;

/// <summary>The ticks since a tween was made, without its pauses.</summary>
struct TweenClock()
{
    long start = Time.GameTicks;
    long pausedAt = -1;
    bool isUnscaled;

    readonly long Now => isUnscaled ? Time.UnscaledTicks : Time.GameTicks;

    public readonly long Passed => pausedAt >= 0 ? pausedAt : Now - start;

    public bool IsUnscaled
    {
        readonly get => isUnscaled;
        set
        {
            long passed = Passed;
            isUnscaled = value;
            start = Now - passed;
        }
    }

    public bool IsPaused
    {
        readonly get => pausedAt >= 0;
        set
        {
            if (value == IsPaused) return;
            long passed = Passed;
            pausedAt = value ? passed : -1;
            start = Now - passed;
        }
    }
}
