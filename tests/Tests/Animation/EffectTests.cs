/*
 * Checks particles and trails by what they draw, and that running effects allocate nothing. Most
 * tests enter an object, step the game and compare DrawnQuads, which reads the vertex list of the
 * latest picture. The expected counts follow from rate, delay and life in the recipes, so changing
 * a recipe or a step length changes them too.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Xunit;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Tests.Animation;

public class EffectTests : GameTest
{
    static readonly ParticleRecipe burst = new()
    {
        Burst = 5, Life = 0.2f, Speed = 100, Delay = 0.05f,
        Children = [new() { Name = "Rain", Rate = 60, Duration = 0.1f, Life = 0.1f }],
    };

    static int DrawnQuads
    {
        get
        {
            // Waits for the sprites first, then counts; a quad has four vertices.
            Sprites.WaitUntilReady();
            return Picture.List.VertexCount / 4;
        }
    }

    [Fact]
    public void ABurstComesAfterItsDelayAndIsOverWhenAllHaveDied()
    {
        Sprites.Prefetch(burst.Sprites);
        Sprites.WaitUntilReady();
        var particles = Enter(new Particles(burst));
        Frames(1);
        Assert.Equal((false, 0), (particles.IsPlaying, DrawnQuads));
        particles.Play();
        // After 0.04 s the child Rain has emitted 60 * 0.04 = 2.4, so 2 quads, and the burst still
        // waits for its 0.05 s. At 0.06 s it is 3 of Rain plus the burst of 5, which makes 8.
        GameLoop.Step(0.04f);
        Assert.Equal(2, DrawnQuads);
        GameLoop.Step(0.02f);
        Assert.Equal(8, DrawnQuads);
        for (int i = 0; i < 20; i++) GameLoop.Step(0.02f);
        Assert.Equal((false, 0), (particles.IsPlaying, DrawnQuads));
    }

    [Fact]
    public void StoppedParticlesLiveOnAndClearedOnesAreGone()
    {
        var particles = Enter(new Particles(new() { Rate = 600, Loops = true, Life = 0.2f }));
        particles.Play();
        Frames(3);
        particles.Stop();
        // One frame is far less than the life of 0.2 s, so particles emitted before Stop are still
        // alive.
        Frames(1);
        Assert.True(particles.IsPlaying);
        particles.Clear();
        Assert.False(particles.IsPlaying);
        particles.Restart();
        Frames(60);
        Assert.True(particles.IsPlaying);
        particles.Active = false;
        Assert.False(particles.IsPlaying);
    }

    /// <summary>
    /// A pooled object jumps twice when it is used again: to its new place, and one frame later to the start of its animation.
    /// Neither jump may leave a trail of glitter.
    /// </summary>
    [Fact]
    public void GlitterIsLostOnTheWayNotOnTheWayThere()
    {
        Clip[] fromTheLeft = [new("fly") { MoveX("Tool", (0, -300), (1, 300, Ease.Linear)) }];
        var tool = new Particles(Recipes.Glitter) { Name = "Tool" };
        var flyer = Enter(new SceneObject { Children = { tool }, Components = { new Animator(fromTheLeft) } });
        for (int flight = 0; flight < 2; flight++)
        {
            flyer.X = 5000 * flight;
            Frames(2);
            Assert.Equal(0, DrawnQuads);
            Frames(20);
            Assert.NotEqual(0, DrawnQuads);
            // Hiding, moving and showing again imitates reuse from a pool. The next round then
            // moves the shown object to 5000, which is the first jump; the clip's start at -300 is
            // the second.
            flyer.Active = false;
            flyer.X = 0;
            flyer.Active = true;
        }
    }

    [Fact]
    public void ATrailFollowsItsObjectAndFadesOnceHidden()
    {
        var trail = new TrailRenderer { Life = 0.1f };
        var flyer = Enter(new SceneObject { Children = { trail } });
        flyer.MoveXTo(300, 0.5f).With(Ease.Linear);
        Frames(12);
        Assert.InRange(DrawnQuads, 2, 10);
        trail.Hide();
        Frames(10);
        Assert.Equal(0, DrawnQuads);
        // The flight lasts 0.5 s, about 30 frames, and 22 have passed. The object must still be
        // moving here, or the trail would have nothing to draw.
        trail.Show();
        Frames(5);
        Assert.NotEqual(0, DrawnQuads);
        trail.Clear();
        // After Clear the trail is gone within one frame instead of fading for 0.1 s.
        trail.Hide();
        Frames(1);
        Assert.Equal(0, DrawnQuads);
    }

    [Fact]
    public void NothingIsAllocatedWhileThingsPlay()
    {
        Clip[] clips = [new("turn", 0.2f, loop: true) { Rotate("", (0, 0), (0.2f, 90)), Event(0.1f, "half") }];
        for (int i = 0; i < 50; i++)
        {
            var thing = Enter(new SpriteRenderer("R") { Components = { new Animator(clips) } });
            thing.MoveTo(new Vector3(i, i, 0), 0.3f).Loop(backAndForth: true);
            new Sequence().Append(thing.ScaleTo(2, 0.1f)).Append(thing.ScaleTo(1, 0.1f)).Loop();
        }
        Enter(new Particles(Recipes.Glitter with { Rate = 100, Life = 0.2f })).MoveXTo(300, 0.3f).Loop();
        Enter(new TrailRenderer()).MoveXTo(300, 0.3f).Loop(backAndForth: true);
        Sprites.WaitUntilReady();
        // These frames are the warm-up: buffers grow and first-time work is done before the count
        // begins. Only the current thread is measured, so the game has to be stepped on it.
        Frames(240);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
