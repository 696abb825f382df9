/*
 * Shows particle effects, drawn lines and moving trails against plain backdrops. Each builder
 * returns a finished tree of objects, and the engine does the rest. Effects that end are kept
 * going by Again, a component that sits on the particles themselves, while the trails move because
 * their parents follow a looping path.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

static class AnimationEffectScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("effects/particles", SharedRecipes) { After = 0.25f },
        new("effects/confetti", Confetti) { After = 0.8f },
        new("effects/lines", Lines),
        new("effects/trails", Trails) { After = 0.8f },
    ];

    /// <summary>The particle effects that the board uses, each played again and again.</summary>
    static SceneObject SharedRecipes()
    {
        var root = new SceneObject { Children = { Backdrop.Night() } };
        // Fills two rows of three: number 4, the letter P, lands at x 0 and y 220.
        for (int i = 0; i < 6; i++) Add(Recipes.Crush("RGBYPO"[i].ToString()), -240 + i % 3 * 240, 460 - i / 3 * 240);
        Add(Recipes.Sparkle, -240, -60);
        Add(Recipes.Puff, 0, -60);
        Add(Recipes.GlowRing, 240, -60);
        return root;

        void Add(ParticleRecipe recipe, float x, float y)
        {
            // The with expression makes a changed copy, so the shared recipe stays as the board
            // uses it.
            root.Children.Add(new Particles(recipe with { PlaysAtOnce = true }) { X = x, Y = y, Components = { new Again() } });
            root.Children.Add(new TextRenderer(recipe.Name, Look.Body with { Size = 20, Fill = Color.White }) { X = x, Y = y - 110 });
        }
    }

    /// <summary>
    /// The directions 70 and 110 lie 20 to either side of 90, so the two bursts mirror each other
    /// just as their places do.
    /// </summary>
    static SceneObject Confetti() => new()
    {
        Children =
        {
            Backdrop.Sky(),
            new Particles(Recipes.Confetti with { PlaysAtOnce = true, Direction = 70 }) { X = -330, Y = -300, Components = { new Again() } },
            new Particles(Recipes.Confetti with { PlaysAtOnce = true, Direction = 110 }) { X = 330, Y = -300, Components = { new Again() } },
        },
    };

    /// <summary>Corners, closed lines, a width that changes, and a picture along the line.</summary>
    static SceneObject Lines()
    {
        var corners = new LineRenderer { Width = 12, Color = Look.Brown, Y = 420 };
        corners.SetPoints(new(-280, -60), new(-180, 60), new(-80, -60), new(20, -60), new(20, 60), new(120, 60), new(280, -60));
        // IsClosed adds the last edge, from (-160, 96) back to (-160, -96), so the first point is
        // not repeated at the end.
        var outline = new LineRenderer { Width = 10, Color = Color.White, IsClosed = true, Y = 140 };
        outline.SetPoints(new(-160, -96), new(-32, -96), new(-32, -32), new(160, -32), new(160, 32), new(-32, 32), new(-32, 96), new(-160, 96));
        // The width grows from nothing at one end to the full 40 halfway and shrinks to nothing
        // again.
        var wave = new LineRenderer { Width = 40, Color = Look.Plum, WidthAlong = new((0, 0), (0.5f, 1), (1, 0)), Y = -120 };
        // Sixty-one points, 10 apart, run from x -300 to 300. The angle reaches 12 radians, a
        // little under two full waves.
        wave.SetPoints([.. Enumerable.Range(0, 61).Select(i => new Vector2(-300 + i * 10, 50 * MathF.Sin(i * 0.2f)))]);
        var beam = new LineRenderer("Fx_Beam") { Width = 64, Blend = Blend.Additive, Y = -360 };
        beam.SetPoints(new(-300, -40), new(0, 60), new(300, -40));
        return new() { Children = { Backdrop.Night(), corners, outline, wave, beam } };
    }

    static SceneObject Trails()
    {
        var root = new SceneObject { Children = { Backdrop.Night() } };
        for (int i = 0; i < 3; i++)
        {
            var flyer = new SpriteRenderer("RGB"[i].ToString()) { X = -280, Y = 300 - i * 300 };
            var start = flyer.Position;
            // As a child, the trail is carried along by the flyer, and the order -1 keeps it
            // behind the piece. The three flyers differ in one thing each: the first has a plain
            // trail, the second a picture along it, the third additive light and glitter.
            flyer.Children.Add(new TrailRenderer(i == 1 ? "Fx_Trail" : "")
            {
                Width = 40, Color = Color.Hex(0xfff0a8), SortingOrder = -1, Blend = i == 2 ? Blend.Additive : Blend.Normal,
            });
            if (i == 2) flyer.Children.Add(new Particles(Recipes.Glitter));
            // The points are offsets from the place read before the tween starts, and the last one
            // is that place itself, so the loop begins again without a jump.
            flyer.PathTo([start + new Vector3(280, 160, 0), start + new Vector3(520, -40, 0), start + new Vector3(240, -140, 0), start], 1.4f)
                .With(Ease.Linear).Loop();
            root.Children.Add(flyer);
        }
        return root;
    }

    /// <summary>Plays an effect anew when it is over.</summary>
    sealed class Again : Component, IUpdate
    {
        public void Update()
        {
            // Acts on a Particles object that has stopped; on any other kind of object it does
            // nothing.
            if (Object is Particles { IsPlaying: false } particles) particles.Play();
        }
    }
}
