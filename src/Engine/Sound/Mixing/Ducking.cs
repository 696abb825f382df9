namespace Velmorra.Engine.Sound;

/// <summary>
/// Turns less important sounds down while others play. The louder the others are, the lower is the gain. The gain
/// falls quickly and rises slowly.
/// </summary>
struct Ducking(float depth)
{
    /// <summary>The gain while one of the more important sounds has to be heard alone.</summary>
    const float Hushed = 0.1f;

    /// <summary>How quickly the gain falls and rises: which share of the difference it covers with each block of samples.</summary>
    const float Back = 0.5f, Forth = 0.025f;

    /// <summary>The gain for the less important sounds: 1 when nothing else is heard.</summary>
    public float Gain { get; private set; } = 1;

    /// <summary>Adapts the gain to the next block of the more important sounds.</summary>
    /// <param name="isHushed">Whether one of the more important sounds has to be heard alone.</param>
    public void Follow(ReadOnlySpan<float> heard, bool isHushed = false)
    {
        float power = 0f;
        foreach (float sample in heard) power += sample * sample;
        float wanted = isHushed ? Hushed : 1 / (1 + depth * MathF.Sqrt(power / Math.Max(1, heard.Length)));
        Gain += (wanted < Gain ? Back : Forth) * (wanted - Gain);
    }
}
