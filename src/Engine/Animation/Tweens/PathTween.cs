using System.Numerics;

namespace Velmorra.Engine.Animation;

/// <summary>
/// Moves through places in the world, on a smooth line from where the object is. Only the ease changes its speed, not the
/// distances between the places.
/// </summary>
sealed class PathTween(SceneObject thing, ReadOnlySpan<Vector3> worldPoints, float seconds) : Tween(thing, seconds)
{
    readonly Vector3[] points = worldPoints.ToArray();
    SmoothPath? path;

    internal override uint Drives => Channels.Place;

    private protected override void Begin() => path = new([thing.WorldPosition, .. points]);

    private protected override void Place(long place)
    {
        if (!HasLost(Drives)) thing.WorldPosition = path!.At(Shape(place));
    }
}
