using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>Nothing that is blown stays at one loudness: it wanders a little, and each partial by itself.</summary>
struct Breath(float depth, SubtractiveRandom random)
{
    /// <summary>How soon it changes, in steps of a few samples; and what makes its usual stray 1.</summary>
    const float Follow = 0.012f, Scale = 32;

    float push, air;

    /// <summary>The loudness of the next few samples.</summary>
    public float Next()
    {
        if (depth == 0) return 1;
        push += Follow * (Scale * random.NextStray() - push);
        air += Follow * (push - air);
        return 1 + depth * air;
    }
}
