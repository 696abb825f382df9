namespace Velmorra.Engine.Sound;

/// <summary>What is less important makes room: the louder the rest is, the further it steps back, and it returns slowly.</summary>
struct Ducking(float depth)
{
    /// <summary>What is left under a tune of somebody else.</summary>
    const float Hushed = 0.1f;

    /// <summary>Shares of the way that are gone in one block.</summary>
    const float Back = 0.5f, Forth = 0.025f;

    /// <summary>1 when nothing else is heard.</summary>
    public float Gain { get; private set; } = 1;

    /// <param name="isHushed">Something there wants to be heard alone.</param>
    public void Follow(ReadOnlySpan<float> heard, bool isHushed = false)
    {
        float power = 0f;
        foreach (float sample in heard) power += sample * sample;
        float wanted = isHushed ? Hushed : 1 / (1 + depth * MathF.Sqrt(power / Math.Max(1, heard.Length)));
        Gain += (wanted < Gain ? Back : Forth) * (wanted - Gain);
    }
}
