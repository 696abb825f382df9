using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Animation;

/// <summary>Starts tweens. Each starts from where the object is when the tween's delay is over.</summary>
public static class Tweens
{
    /// <summary>Moves to a position within the parent.</summary>
    public static Tween MoveTo(this SceneObject thing, Vector3 place, float seconds) =>
        new ChannelTween(thing, Channel.X, 3, new(place, 0), seconds);

    public static Tween MoveXTo(this SceneObject thing, float x, float seconds) => new ChannelTween(thing, Channel.X, 1, new(x), seconds);
    public static Tween MoveYTo(this SceneObject thing, float y, float seconds) => new ChannelTween(thing, Channel.Y, 1, new(y), seconds);

    public static Tween MoveToWorld(this SceneObject thing, Vector3 place, float seconds) => new PathTween(thing, [place], seconds);

    /// <summary>Moves through all points, on a smooth line from where the object is.</summary>
    public static Tween PathTo(this SceneObject thing, ReadOnlySpan<Vector3> worldPoints, float seconds) => new PathTween(thing, worldPoints, seconds);

    public static Tween ScaleTo(this SceneObject thing, Vector2 scale, float seconds) =>
        new ChannelTween(thing, Channel.ScaleX, 2, new(scale, 0, 0), seconds);

    public static Tween ScaleTo(this SceneObject thing, float scale, float seconds) => thing.ScaleTo(new Vector2(scale), seconds);

    /// <summary>Makes an object appear: its scale grows from the given one to a little more than 1, then settles at 1.</summary>
    public static Tween PopIn(this SceneObject thing, float from, float seconds)
    {
        thing.Scale = new(from);
        return thing.ScaleTo(1, seconds).With(Ease.OutBack);
    }

    public static Tween RotateTo(this SceneObject thing, float degrees, float seconds) =>
        new ChannelTween(thing, Channel.Rotation, 1, new(degrees), seconds);

    /// <summary>
    /// Jolts an object: its size swings to and fro with less and less force. With an elasticity of 1 it swings equally far
    /// to both sides of its usual size, with 0 only to one.
    /// </summary>
    public static Tween PunchScale(this SceneObject thing, Vector2 amount, float seconds, int vibrations = 6, float elasticity = 1) =>
        new PunchTween(thing, amount, seconds, vibrations, elasticity);

    public static Tween PunchScale(this SceneObject thing, float amount, float seconds, int vibrations = 6, float elasticity = 1) =>
        thing.PunchScale(new Vector2(amount), seconds, vibrations, elasticity);

    public static Tween FadeTo(this Visual visual, float alpha, float seconds) => new ChannelTween(visual, Channel.Alpha, 1, new(alpha), seconds);

    public static Tween ColorTo(this Visual visual, Color color, float seconds) =>
        new ChannelTween(visual, Channel.Red, 4, new(color.R, color.G, color.B, color.A), seconds);

    public static Tween SizeTo(this SpriteRenderer renderer, Vector2 size, float seconds) =>
        new ChannelTween(renderer, Channel.Width, 2, new(size, 0, 0), seconds);

    /// <summary>Fades the scope's object and everything below it.</summary>
    public static Tween FadeTo(this DrawScope scope, float alpha, float seconds) =>
        new ChannelTween(scope.Owner, Channel.GroupAlpha, 1, new(alpha), seconds);

    public static Tween Value(float from, float to, float seconds, Action<float> show) => Value(() => from, to, seconds, show);

    /// <summary>
    /// Counts from one number to another, and passes each value to a callback. The start value is read when the tween begins. The
    /// tween belongs to no object. Tie it to one with <see cref="Tween.On"/>, or it goes on after the object is destroyed.
    /// </summary>
    public static Tween Value(Func<float> from, float to, float seconds, Action<float> show) =>
        new ValueTween(() => from(), to, seconds, value => show((float)value));

    public static Tween Value(double from, double to, float seconds, Action<double> show) => new ValueTween(() => from, to, seconds, show);

    /// <summary>Counts in whole numbers, even those that a <c>float</c> would round.</summary>
    public static Tween Count(long from, long to, float seconds, Action<long> show) =>
        new ValueTween(() => from, to, seconds, value => show((long)Math.Round(value)));

    /// <summary>
    /// Whether an object has tweens that are running or have yet to begin, or that belong to a sequence which isn't over.
    /// </summary>
    public static bool AreOn(EngineObject target) => target.FirstTween != null;

    /// <summary>Stops all tweens on an object where they stand, without callbacks.</summary>
    public static void KillAll(EngineObject target) => TargetTweens.KillAll(target, putBack: false);

    /// <summary>Stops all tweens on an object and puts it back to where they began.</summary>
    public static void RewindAll(EngineObject target) => TargetTweens.KillAll(target, putBack: true);
}
