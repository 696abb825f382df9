using System.Numerics;

namespace Velmorra.Engine.Animation;

/// <summary>Swings the scale out and back with less and less force, to end where it began.</summary>
sealed class PunchTween(SceneObject thing, Vector2 amount, float seconds, int vibrations, float elasticity) : Tween(thing, seconds)
{
    readonly int swingCount = Math.Max(1, vibrations);
    Vector2 rest;

    internal override uint Drives => 1 << (int)Channel.ScaleX | 1 << (int)Channel.ScaleY;

    /// <summary>
    /// Remembers the scale around which the object swings. If another punch is still running, its scale is taken over:
    /// otherwise quick taps would make the object grow.
    /// </summary>
    private protected override void Begin()
    {
        rest = thing.Scale;
        for (var other = thing.FirstTween; other != null; other = other.NextOnTarget)
            if (other != this && other is PunchTween { HasBegun: true } punch) rest = punch.rest;
    }

    private protected override void Place(long place)
    {
        if (HasLost(Drives)) return;
        float swings = Shape(place) * swingCount;
        float force = 1 - MathF.Floor(swings) / swingCount;
        float swing = force <= 0 ? 0 : MathF.Sin(swings * MathF.PI) * force;
        thing.Scale = rest + amount * (swing < 0 ? swing * elasticity : swing);
    }
}
