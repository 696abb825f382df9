using System.Collections.Concurrent;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Particle effects that many scenes share.</summary>
public static class Recipes
{
    static readonly Curve shrink = new((0, 1), (0.5f, 0.9f), (1, 0));
    static readonly Curve grow = new(new(0, 0.35f, 0, 3), new(1, 1, 0));
    static readonly Curve fadeOut = new((0, 1), (0.4f, 0.9f), (1, 0));
    static readonly Curve twinkle = new((0, 0), (0.25f, 1), (0.5f, 0.55f), (0.7f, 1), (1, 0));
    static readonly ConcurrentDictionary<string, ParticleRecipe> crushes = new();

    /// <summary>
    /// The effect of a board piece that bursts: shards and splinters in its colour, a flash and a ring
    /// of light. The argument is the letter of the colour, such as R for red.
    /// </summary>
    public static ParticleRecipe Crush(string piece) => crushes.GetOrAdd(piece, static piece => new()
    {
        Name = "Crush",
        Sprites = [$"{piece}_Shard"],
        Burst = 9,
        Life = (0.4f, 0.65f),
        Shape = EmitShape.Disc,
        Area = new(20),
        Speed = (260, 520),
        Gravity = 1100,
        Drag = 4,
        Rotation = (0, 360),
        Spin = (-420, 420),
        Size = (0.8f, 1.5f),
        SizeOverLife = shrink,
        Children =
        [
            new()
            {
                Name = "Splinters",
                Sprites = [$"{piece}_Splinter"],
                Burst = 12,
                Life = (0.25f, 0.5f),
                Shape = EmitShape.Ring,
                Area = new(14),
                Speed = (250, 800),
                Gravity = 400,
                Drag = 6,
                Rotation = (0, 360),
                Spin = (-600, 600),
                Size = (0.5f, 1),
                SizeOverLife = shrink,
            },
            Light("Fx_Glow", 0.2f, 0.95f, Glow(piece).WithAlpha(0.8f)),
            Light("Fx_Ring", 0.26f, 0.8f, Glow(piece).WithAlpha(0.6f)),
        ],
    });

    /// <summary>
    /// A single picture that grows and fades. It isn't additive, because many additive lights at one place would turn white.
    /// </summary>
    static ParticleRecipe Light(string sprite, float seconds, float size, Color color) => new()
    {
        Name = sprite,
        Sprites = [sprite],
        Burst = 1,
        Life = seconds,
        Size = size,
        SizeOverLife = grow,
        AlphaOverLife = fadeOut,
        Colors = [color],
    };

    static Color Glow(string piece) => piece switch
    {
        "R" => Color.Hex(0xff6a78),
        "G" => Color.Hex(0x8ae85a),
        "B" => Color.Hex(0x6abcff),
        "Y" => Color.Hex(0xffdc5a),
        "P" => Color.Hex(0xc88aff),
        "O" => Color.Hex(0xffa85a),
        _ => Color.White,
    };

    /// <summary>Small stars that light up here and there.</summary>
    public static readonly ParticleRecipe Sparkle = new()
    {
        Name = "Sparkle",
        Sprites = ["Fx_Spark", "Fx_Star"],
        Burst = 3,
        Rate = 18,
        Duration = 0.5f,
        Life = (0.4f, 0.8f),
        Shape = EmitShape.Disc,
        Area = new(42),
        Speed = (5, 30),
        Spin = (-90, 90),
        Size = (0.4f, 1.25f),
        SizeOverLife = twinkle,
        Colors = [Color.White, Color.Hex(0xfff3b0), Color.Hex(0xffe07a)],
        Additive = true,
    };

    /// <summary>A soft cloud that spreads and thins out.</summary>
    public static readonly ParticleRecipe Puff = new()
    {
        Name = "Puff",
        Sprites = ["Fx_Smoke"],
        Burst = 10,
        Life = (0.45f, 0.8f),
        Shape = EmitShape.Disc,
        Area = new(18),
        Speed = (0, 130),
        Gravity = -60,
        Drag = 4,
        Rotation = (0, 360),
        Spin = (-60, 60),
        Size = (0.6f, 1.1f),
        SizeOverLife = grow,
        AlphaOverLife = new((0, 0.75f), (0.3f, 0.6f), (1, 0)),
    };

    /// <summary>Paper that is thrown up and flutters down.</summary>
    public static readonly ParticleRecipe Confetti = new()
    {
        Name = "Confetti",
        Sprites = ["Fx_Confetti1", "Fx_Confetti2", "Fx_Confetti3", "Fx_Confetti4", "Fx_Confetti5", "Fx_Ribbon"],
        Burst = 70,
        Life = (1.8f, 3),
        Direction = 90,
        Spread = 50,
        Speed = (900, 2300),
        Gravity = 450,
        Drag = 2.4f,
        Rotation = (0, 360),
        Spin = (-200, 200),
        Tumble = (0.8f, 2.2f),
        Size = (1, 1.8f),
        AlphaOverLife = new((0, 1), (0.8f, 1), (1, 0)),
    };

    /// <summary>A ring of light that widens and is gone.</summary>
    public static readonly ParticleRecipe GlowRing = RingOf(Color.Hex(0xfff0b8));

    public static ParticleRecipe RingOf(Color color) => Light("Fx_Ring", 0.4f, 1.5f, color) with
    {
        Name = "GlowRing",
        Children = [Light("Fx_Glow", 0.3f, 1.5f, color.WithAlpha(0.7f))],
    };

    /// <summary>Glitter that a flying thing loses on its way.</summary>
    public static readonly ParticleRecipe Glitter = new()
    {
        Name = "Glitter",
        Sprites = ["Fx_Spark", "Fx_Dot"],
        PerUnit = 0.07f,
        Loops = true,
        Life = (0.35f, 0.7f),
        Shape = EmitShape.Disc,
        Area = new(12),
        Speed = (10, 50),
        Gravity = 120,
        Size = (0.25f, 0.7f),
        SizeOverLife = shrink,
        Colors = [Color.White, Color.Hex(0xffe98a), Color.Hex(0xffd257)],
        Additive = true,
        PlaysAtOnce = true,
    };
}
