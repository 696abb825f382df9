using System.Numerics;

namespace Velmorra.Engine.Animation;

/// <summary>Swings the scale out and back with less and less force, to end where it began.</summary>
sealed class PunchTween : Tween
{
    readonly SceneObject thing;
    readonly Vector2 amount;
    readonly int vibrations;
    readonly float elasticity;
    Vector2 rest;

    public PunchTween(SceneObject thing, Vector2 amount, float seconds, int vibrations, float elasticity)
    {
        this.thing = thing;
        this.amount = amount;
        this.vibrations = Math.Max(1, vibrations);
        this.elasticity = elasticity;
        Length = Ticks.From(Math.Max(0, seconds));
        On(thing);
    }

    internal override uint Drives => 1 << (int)Channel.ScaleX | 1 << (int)Channel.ScaleY;

    /// <summary>One that cuts into another swings about the same rest, or quick taps would make a thing grow.</summary>
    private protected override void Begin()
    {
        rest = thing.Scale;
        for (var other = thing.FirstTween; other != null; other = other.NextOnTarget)
            if (other != this && other is PunchTween { HasBegun: true } punch) rest = punch.rest;
    }

    private protected override void Place(long place)
    {
        if (HasLost(Drives)) return;
        float swings = Shape(place) * vibrations;
        float force = 1 - MathF.Floor(swings) / vibrations;
        float swing = force <= 0 ? 0 : MathF.Sin(swings * MathF.PI) * force;
        thing.Scale = rest + amount * (swing < 0 ? swing * elasticity : swing);
    }
}
