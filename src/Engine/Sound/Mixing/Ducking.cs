namespace Velmorra.Engine.Sound;

/// <summary>Music makes room for effects: the louder they are, the further it steps back, and it returns slowly.</summary>
struct Ducking()
{
    const float Depth = 2.5f;

    /// <summary>What is left of it under a tune of somebody else.</summary>
    const float Hushed = 0.1f;

    /// <summary>Shares of the way that are gone in one block.</summary>
    const float Back = 0.5f, Forth = 0.025f;

    /// <summary>The gain of the music: 1 when nothing else is heard.</summary>
    public float Gain { get; private set; } = 1;

    /// <param name="isHushed">One of the effects wants to be heard alone.</param>
    public void Follow(ReadOnlySpan<float> effects, bool isHushed)
    {
        float power = 0f;
        foreach (float sample in effects) power += sample * sample;
        float wanted = isHushed ? Hushed : 1 / (1 + Depth * MathF.Sqrt(power / Math.Max(1, effects.Length)));
        Gain += (wanted < Gain ? Back : Forth) * (wanted - Gain);
    }
}
