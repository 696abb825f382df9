using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>A gain that wanders a little at random, like the loudness of a flute. Each oscillator of a sound has its own.</summary>
struct Breath(float depth, SubtractiveRandom random)
{
    /// <summary>How quickly the gain changes from one call to the next, and the factor that makes its usual variation 1.</summary>
    const float Follow = 0.012f, Scale = 32;

    float push, air;

    /// <summary>The gain for the next few samples, around 1.</summary>
    public float Next()
    {
        if (depth == 0) return 1;
        push += Follow * (Scale * random.NextStray() - push);
        air += Follow * (push - air);
        return 1 + depth * air;
    }
}
