using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>The templates of short effects on the board, such as the burst of a piece.</summary>
static class EffectTemplates
{
    const int AbovePieces = 40, InFlight = 600;

    public static Template PieceCrush(string colour) => new($"{colour}-Crush", () => Burst(Recipes.Crush(colour), 0.8f));
    public static Template Chips(string chip, string sound = "") =>
        new($"{chip}-Burst", () => Show(new Effect { delayTime = 0.9f, createSoundId = sound }, BoardRecipes.Chips(chip)));

    public static Template WideChips(string chip) => Wide($"{chip}-WideBurst", BoardRecipes.Chips(chip) with { Burst = 18, Area = new(50) });

    /// <summary>An effect in the middle of a block over two by two cells, whose own cell is the lower left one.</summary>
    public static Template Wide(string name, params ParticleRecipe[] recipes) => Wide(name, "", recipes);

    public static Template Wide(string name, string sound, params ParticleRecipe[] recipes) => new(name, () =>
    {
        var burst = Show(new Effect { delayTime = 1, createSoundId = sound }, recipes);
        foreach (var particles in burst.Children) particles.Position = new(Global.SlotOffset / 2f, Global.SlotOffset / 2f, 0);
        return burst;
    });

    /// <summary>
    /// An effect at a part of a block. The effect is moved to the part only after it has started, so its particles move along.
    /// </summary>
    public static SceneObject AtPart(params ParticleRecipe[] recipes) => Show(new Effect { delayTime = 1 }, Array.ConvertAll(recipes, BoardRecipes.Attached));

    public static void AddTo(ObjectContainer container)
    {
        Add("SpecialBlockMake", 8, () =>
            Show(new Effect_FollowTarget { delayTime = 0.8f }, BoardRecipes.Attached(Recipes.GlowRing), BoardRecipes.Attached(Recipes.Sparkle)));
        Add("HintSlot", 8, HintGlow);
        Add("2x2", 4, () => Show(new Effect { delayTime = 0.7f }, BoardRecipes.MissileRing, Recipes.Puff));
        Add("2x2-End", 6, () => Show(new Effect { delayTime = 0.7f }, BoardRecipes.Hit, Recipes.Puff));
        Add("5x15x1", 1, TwoRainbows);
        Add("5x1-Throw", 16, Ray);
        Add("5x1-End", 2, () => Show(new Effect { delayTime = 0.7f }, BoardRecipes.ColourFlash));
        Add("GameEnd-Throw", 10, Ray);
        Add("Swap", 2, Swish);
        Add("FakeBlockDrop", 4, () => Fake(new Effect_FakeBlockDrop()));
        Add("FakeBlockFly", 4, () => Fake(new Effect_FakeBlockFly()));

        void Add(string name, int count, Func<SceneObject> make) => container.effects[name] = new(new(name, make), count);
    }

    static SceneObject Burst(ParticleRecipe recipe, float seconds) => Show(new Effect { delayTime = seconds }, recipe);

    /// <summary>Makes an effect out of particles, which play each time it is taken from the pool.</summary>
    internal static SceneObject Show(Component effect, params ParticleRecipe[] recipes)
    {
        var thing = Group(recipes);
        thing.Components.Add(effect);
        return thing;
    }

    internal static SceneObject Group(params ParticleRecipe[] recipes)
    {
        var group = new SceneObject();
        foreach (var recipe in recipes) group.Children.Add(new Particles(recipe with { PlaysAtOnce = true, Order = recipe.Order + AbovePieces }));
        return group;
    }

    /// <summary>Two combined colour bombs: they become one great wheel, which spins until the whole board bursts.</summary>
    static SceneObject TwoRainbows()
    {
        var show = Show(new Effect { delayTime = 0.85f, despawndelay = 1, createSoundId = "rainbow_rainbow_combo" }, BoardRecipes.GreatFlash);
        show.Children.Add(new SceneObject("Wheel")
        {
            Components = { new Animator([spinUp]) },
            Children =
            {
                new SpriteRenderer(Sprites.Large("S4_Wheel", 200)) { SortingOrder = InFlight, Components = { new Spinning(720) } },
                new SpriteRenderer(Sprites.Large("S4_Shade", 200)) { SortingOrder = InFlight + 1 },
            },
        });
        return show;
    }

    static readonly Clip spinUp = new("SpinUp", 1.05f) { Scale("", (0, 1.1f), (0.25f, 2.4f, Ease.OutBack), (0.85f, 3), (0.93f, 3.3f), (1.05f, 0)) };

    static int rays;

    static EffectTemplates() => GameLoop.OnReset(static () => rays = 0);

    /// <summary>
    /// A light that flies to a piece, from a colour bomb or from the moves that are left after a win. Each has the next hue. Its tip is
    /// white, so that the piece's colour shows.
    /// </summary>
    static SceneObject Ray() => new()
    {
        Components = { new Effect_TrailTarget { speed = 1900 } },
        Children = { FlyingLight(BoardRecipes.Rainbow[rays++ % BoardRecipes.Rainbow.Length]) },
    };

    internal static SceneObject FlyingLight(Color hue) => new("Light")
    {
        Children =
        {
            new TrailRenderer("Fx_Beam") { Width = 64, Life = 0.34f, SortingOrder = InFlight, Color = hue },
            new TrailRenderer("Fx_Beam") { Width = 22, Life = 0.24f, SortingOrder = InFlight },
            new SpriteRenderer("Fx_Ring") { SortingOrder = InFlight + 1, Scale = new(0.56f) },
            new Particles(Recipes.Glitter with { Order = InFlight }),
        },
    };

    static SceneObject HintGlow() => new()
    {
        Components = { new Effect_HintGlow { despawndelay = 2.7f } },
        Children = { new SpriteRenderer("HintSlot") { SortingOrder = BlockTemplate.PieceOrder - 2, Components = { new Animator(PieceClips.Glow) } } },
    };

    /// <summary>A breath of air behind the piece that the player moves.</summary>
    static SceneObject Swish() => new()
    {
        Components = { new Effect_Swap { delayTime = 0.3f }, new Animator([swish]) },
        Children = { new SpriteRenderer("Fx_Trail") { Name = "Air", SortingOrder = BlockTemplate.PieceOrder - 1 } },
    };

    static readonly Clip swish = new("Swish", 0.3f)
    {
        MoveX("Air", (0, 0), (0.15f, 30), (0.3f, 44)),
        Fade("Air", (0, 0), (0.06f, 0.8f), (0.3f, 0)),
    };

    static SceneObject Fake(Effect effect)
    {
        var icon = new SpriteRenderer { Name = "Icon", SortingOrder = BlockTemplate.PieceOrder };
        return new() { Components = { effect, new SpriteAssistant { sr = [icon] } }, Children = { icon } };
    }
}
