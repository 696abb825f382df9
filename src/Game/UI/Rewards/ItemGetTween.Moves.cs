/*
 * Moves an icon from where it stands to the flight's target, then calls back once. Move picks the
 * path by kind, and each path reads the icon's position as its start, so the icon must be placed
 * before. Any kind other than Straight and Parabola takes the Bezier curve.
 */
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Velmorra.UI;

/// <summary>The three ways in which an icon can fly.</summary>
public sealed partial class ItemGetTween
{
    const float StepSeconds = 0.3f, StepUnits = 150, DashPause = 0.1f, Hang = 120;

    static void Move(SceneObject icon, RewardFlight flight, Action arrived)
    {
        if (flight.Kind == ShowGetItemType.Straight) StraightMove(icon, flight, arrived);
        else if (flight.Kind == ShowGetItemType.Parabola) ParabolaMove(icon, flight, arrived);
        else BeizerMove(icon, flight, arrived);
    }

    /// <summary>A step back, then a dash.</summary>
    static void StraightMove(SceneObject icon, RewardFlight flight, Action arrived)
    {
        var start = new Vector2(icon.X, icon.Y);
        var way = flight.To - start;
        // Normalizing a zero vector gives NaN, so an icon already at its target doesn't step back.
        // From (0, 0) to (300, 400) with StepBack 1, the step ends at (-90, -120).
        var back = way.Length() <= 0.00001f ? start : start - Vector2.Normalize(way) * StepUnits * flight.StepBack;
        // With a SpawnDelay of 0.1, a coin waits 0.2 seconds and other rewards 0.5. Scaling starts
        // as the step back ends, so it finishes DashPause before the icon lands.
        float wait = 2 * flight.SpawnDelay + (flight.Reward == ItemType.Coin ? 0 : StepSeconds);
        icon.ScaleTo(flight.EndScale, flight.Seconds).With(Ease.Linear).After(wait + StepSeconds);
        new Sequence()
            .Append(icon.MoveTo(new(back, 0), StepSeconds).With(Ease.OutQuad))
            .Wait(DashPause)
            .Append(icon.MoveTo(new(flight.To, 0), flight.Seconds).With(Ease.InQuad))
            .After(wait).OnDone(arrived);
    }

    static void BeizerMove(SceneObject icon, RewardFlight flight, Action arrived)
    {
        var start = new Vector2(icon.X, icon.Y);
        var end = flight.To;
        // From (0, 0) to (200, 400), a bending path that doesn't hang gets the control point (200,
        // 120), and is at (150, 160) halfway.
        var control = (flight.Bends ? new Vector2(end.X, start.Y) : new(start.X, end.Y)) + new Vector2(0, flight.Hangs ? -Hang : Hang);
        icon.Scale = new(flight.StartScale);
        icon.ScaleTo(flight.EndScale, flight.Seconds).With(Ease.InQuad).After(flight.SpawnDelay);
        Tweens.Value(0, 1, flight.Seconds, at => icon.Position = new(Bezier(at, start, control, end), 0))
            .With(Ease.InQuad).After(flight.SpawnDelay).On(icon).OnDone(arrived);
    }

    static void ParabolaMove(SceneObject icon, RewardFlight flight, Action arrived)
    {
        var arc = new Arc(new(icon.X, icon.Y), flight.To, flight.Radius, flight.Bends, flight.Turns);
        icon.Scale = new(flight.StartScale);
        // Scaling doesn't wait for SpawnDelay, but the movement does.
        icon.ScaleTo(flight.EndScale, flight.Seconds).With(Ease.Linear);
        Tweens.Value(0, 1, flight.Seconds, at => icon.Position = new(arc.At(at), 0))
            .With(Ease.Linear).After(flight.SpawnDelay).On(icon).OnDone(arrived);
    }

    static Vector2 Bezier(float at, Vector2 start, Vector2 control, Vector2 end) =>
        Vector2.Lerp(Vector2.Lerp(start, control, at), Vector2.Lerp(control, end, at), at);
}
