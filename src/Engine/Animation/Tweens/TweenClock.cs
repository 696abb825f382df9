/*
 * Counts elapsed ticks as the selected game time minus a stored start.
 */
namespace Velmorra.Engine.Animation;

/// <summary>The ticks since a tween was made.</summary>
struct TweenClock()
{
    long start = Time.GameTicks;
    bool isUnscaled;

    readonly long Now => isUnscaled ? Time.UnscaledTicks : Time.GameTicks;

    public readonly long Passed => Now - start;

    public void IgnoreTimeScale()
    {
        long passed = Passed;
        isUnscaled = true;
        // Keeps Passed unbroken across the switch: with 30 passed and Now 500, start becomes 470.
        start = Now - passed;
    }
}
