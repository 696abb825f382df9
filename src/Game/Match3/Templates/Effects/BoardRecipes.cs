using System.Collections.Concurrent;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>Particles that only the board needs.</summary>
static class BoardRecipes
{
    static readonly Curve shrink = new((0, 1), (0.6f, 0.9f), (1, 0));
    static readonly Curve grow = new(new(0, 0.3f, 0, 3), new(1, 1, 0));
    static readonly ConcurrentDictionary<string, ParticleRecipe> chips = new();

    /// <summary>The same recipe, but its particles move along with the object that they come from.</summary>
    public static ParticleRecipe Attached(ParticleRecipe recipe) => recipe with { IsAttached = true, Children = Array.ConvertAll(recipe.Children, Attached) };

    /// <summary>A burst of chips of the material that something is made of, such as wood or glass.</summary>
    public static ParticleRecipe Chips(string sprite) => chips.GetOrAdd(sprite, static sprite => new()
    {
        Name = "Chips",
        Sprites = [sprite],
        Burst = 8,
        Life = (0.4f, 0.65f),
        Shape = EmitShape.Box,
        Area = new(22),
        Direction = 90,
        Spread = 150,
        Speed = (140, 380),
        Gravity = 1100,
        Drag = 0.8f,
        Rotation = (0, 360),
        Spin = (-500, 500),
        Size = (0.6f, 1.2f),
        SizeOverLife = shrink,
        Children = [Recipes.Puff with { Burst = 4, Size = (0.35f, 0.6f), Order = -1 }],
    });

    /// <summary>A ring in the helicopter's colour, where it starts and where it strikes.</summary>
    public static readonly ParticleRecipe MissileRing = Recipes.RingOf(Color.Hex(0x9fe4ff));

    /// <summary>Where a helicopter strikes: stars, as after a knock on the head.</summary>
    public static readonly ParticleRecipe Hit = new()
    {
        Name = "Hit",
        Sprites = ["Fx_Star"],
        Burst = 7,
        Life = (0.35f, 0.55f),
        Shape = EmitShape.Ring,
        Area = new(10),
        Speed = (200, 330),
        Gravity = 500,
        Drag = 3,
        Rotation = (-40, 40),
        Spin = (-360, 360),
        Size = (0.8f, 1.2f),
        SizeOverLife = shrink,
        Order = 2,
        Children = [MissileRing with { Size = 1.2f }],
    };

    /// <summary>The hues of the colour bomb.</summary>
    public static readonly Color[] Rainbow =
        [Color.Hex(0xff7a8a), Color.Hex(0xffb05a), Color.Hex(0xffe25a), Color.Hex(0x8aea6a), Color.Hex(0x6ac4ff), Color.Hex(0xd08aff)];

    /// <summary>The flash at the end of a colour bomb's work, while the pieces that it has marked swell.</summary>
    public static readonly ParticleRecipe ColourFlash = new()
    {
        Name = "ColourFlash",
        Sprites = ["Fx_Ring"],
        Rate = 28,
        Duration = 0.11f,
        Life = 0.35f,
        Size = 1.35f,
        SizeOverLife = grow,
        AlphaOverLife = new((0, 0.9f), (0.5f, 0.6f), (1, 0)),
        Colors = Rainbow,
        Children = [Recipes.Sparkle with { Burst = 12, Rate = 0, Order = 1 }],
    };

    /// <summary>The flash of two combined colour bombs: rings of every hue over the whole board.</summary>
    public static readonly ParticleRecipe GreatFlash = new()
    {
        Name = "GreatFlash",
        Sprites = ["Fx_Rays"],
        Burst = 1,
        Life = 1.3f,
        Size = 3.4f,
        Spin = 70,
        SizeOverLife = grow,
        AlphaOverLife = new((0, 0), (0.2f, 0.5f), (0.7f, 0.45f), (1, 0)),
        Colors = [Color.Hex(0xffeec0)],
        Children =
        [
            new()
            {
                Name = "Rings", Sprites = ["Fx_Ring"], Burst = 1, Rate = 11, Duration = 0.8f, Life = 0.6f, Size = 6,
                SizeOverLife = grow, AlphaOverLife = new((0, 0.9f), (0.6f, 0.6f), (1, 0)), Colors = Rainbow,
            },
            Recipes.Sparkle with { Burst = 20, Rate = 60, Duration = 0.9f, Area = new(260), Size = (0.8f, 2), Order = 1 },
        ],
    };
}
