/*
 * Prints four frame times, one for each way of moving or resting 400 scene objects. Each case
 * hands a factory, and for tweens also a starting action, to the private overload, which resets
 * the engine, fills the active scene and times calls of GameLoop.Step. The last reset clears the
 * scene for the next benchmark.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Bench;

/// <summary>
/// What a frame costs, without the drawing, while 400 objects move by tweens, by animators or as particles, or rest with an animator.
/// </summary>
static class AnimationCosts
{
    const int Count = 400;

    static readonly Clip[] clips =
    [
        new("play", 0.8f, loop: true) { Scale("", (0, 1), (0.4f, 1.2f), (0.8f, 1)), Rotate("", (0, 0), (0.2f, 10), (0.6f, -10), (0.8f, 0)) },
    ];

    public static void Measure()
    {
        Measure("animation.tweens_us", () => new SpriteRenderer("R"), thing => thing.MoveTo(new Vector3(100, 100, 0), 0.5f).Loop(backAndForth: true));
        Measure("animation.animators_us", () => new SpriteRenderer("R") { Components = { new Animator(clips) } });
        // The idle clip has no tracks, so nothing is bound, yet the animator's MoveOn keeps
        // returning true while it is active.
        Measure("animation.resting_animators_us", () => new SpriteRenderer("R") { Components = { new Animator([new Clip("idle")]) } });
        Measure("animation.particles_us", () => new Particles(new() { Rate = 5, Loops = true, Life = 0.2f, PlaysAtOnce = true, Speed = 100 }));
        GameLoop.Reset();
    }

    static void Measure(string name, Func<SceneObject> make, Action<SceneObject>? begin = null)
    {
        GameLoop.Reset();
        Picture.IsOn = false;
        for (int i = 0; i < Count; i++)
        {
            var thing = make();
            Scenes.Active.Children.Add(thing);
            begin?.Invoke(thing);
        }
        // Waits here so that loading pictures doesn't count in the timed frames.
        Sprites.WaitUntilReady();
        Figures.Tell(name, Figures.Microseconds(() => GameLoop.Step()));
    }
}
