/*
 * Describes the board's bursts as data: each recipe names its sprites, counts, speeds and curves,
 * and layers more particles on top through Children. Hit and GreatFlash are fixed and built once,
 * Chips is built once per sprite, and Blast is built anew at each call because its sizes and
 * speeds follow the radius: a radius of 2 gives a wave of size 1.9 and fire at speeds from 120 to
 * 380. The curves must stay above Hit and GreatFlash, since static fields are set in textual order
 * and those two would otherwise copy curves that are still unset.
 */
using System.Collections.Concurrent;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>Particles that only the board needs.</summary>
static class BoardRecipes
{
    /// <summary>
    /// Time runs from 0 to 1 over a particle's life. A chip that lives 0.5 s still has 0.9 of its
    /// size at 0.3 s, then shrinks to nothing, so it needs no fading.
    /// </summary>
    static readonly Curve shrink = new((0, 1), (0.6f, 0.9f), (1, 0));
    /// <summary>
    /// Ends at full size, so a recipe that uses it needs an alpha curve that reaches 0, or its
    /// particles would vanish abruptly.
    /// </summary>
    static readonly Curve grow = new(new(0, 0.3f, 0, 3), new(1, 1, 0));
    /// <summary>
    /// The partner of the growing curve: still 0.9 at 0.3 of the life, then down to 0 just as the
    /// size is greatest.
    /// </summary>
    static readonly Curve fade = new((0, 1), (0.3f, 0.9f), (1, 0));
    /// <summary>
    /// Keyed by sprite name, so repeated calls share one recipe. Vary it using "with", which makes
    /// a copy and leaves the shared one as it is.
    /// </summary>
    static readonly ConcurrentDictionary<string, ParticleRecipe> chips = new();

    /// <summary>Bits of what something is made of.</summary>
    public static ParticleRecipe Chips(string sprite) => chips.GetOrAdd(sprite, static sprite => new()
    {
        Name = "Chips",
        Sprites = [sprite],
        Burst = 10,
        Life = (0.5f, 0.8f),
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

    /// <summary>Where a missile strikes.</summary>
    public static readonly ParticleRecipe Hit = new()
    {
        Name = "Hit",
        Sprites = ["Fx_Flash"],
        Burst = 1,
        Life = 0.25f,
        Size = 1.2f,
        Rotation = (0, 90),
        SizeOverLife = grow,
        AlphaOverLife = fade,
        Additive = true,
        Children = [Recipes.GlowRing with { Size = 1.1f }],
    };

    /// <summary>An area bomb; the radius is in cells.</summary>
    public static ParticleRecipe Blast(float radius) => new()
    {
        Name = "Blast",
        Sprites = ["Fx_Wave"],
        Burst = 1,
        Life = 0.38f,
        Size = radius * 0.95f,
        SizeOverLife = grow,
        AlphaOverLife = fade,
        Children =
        [
            new() { Name = "Flash", Sprites = ["Fx_Flash"], Burst = 1, Life = 0.24f, Size = radius * 0.9f, Rotation = (0, 90), SizeOverLife = grow, AlphaOverLife = fade, Additive = true },
            new()
            {
                Name = "Fire", Sprites = ["Fx_Glow"], Burst = 14, Life = (0.25f, 0.5f), Shape = EmitShape.Disc, Area = new(radius * 18), Speed = (radius * 60, radius * 190),
                Drag = 3, Size = (0.6f, 1.3f), SizeOverLife = shrink, Colors = [Color.Hex(0xffe27a), Color.Hex(0xffa53a), Color.Hex(0xff6a4a)], LastColor = Color.Hex(0xd83a6a), Additive = true,
            },
            Recipes.Puff with { Burst = 12, Area = new(radius * 22), Speed = (radius * 50, radius * 120), Size = (0.8f, 1.7f), Order = -1 },
        ],
    };

    /// <summary>Two colour bombs: light over the whole board.</summary>
    public static readonly ParticleRecipe GreatFlash = new()
    {
        Name = "GreatFlash",
        Sprites = ["Fx_Rays"],
        Burst = 1,
        Life = 1.3f,
        Size = 7,
        Spin = 60,
        SizeOverLife = grow,
        AlphaOverLife = new((0, 0), (0.25f, 0.4f), (0.7f, 0.4f), (1, 0)),
        Colors = [Color.Hex(0xffd3f0)],
        Additive = true,
        Children =
        [
            new() { Name = "Rings", Sprites = ["Fx_Ring"], Burst = 1, Rate = 7, Duration = 0.8f, Life = 0.7f, Size = 9, SizeOverLife = grow, AlphaOverLife = fade, Additive = true },
            Recipes.Sparkle with { Burst = 20, Rate = 60, Duration = 0.9f, Area = new(260), Size = (0.8f, 2) },
        ],
    };
}
