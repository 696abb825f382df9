/*
 * Builds the single parts that sit in the large blocks: potions, bulbs, firework rockets and
 * buttons. Potion, rocket and button each carry an Animator, and playing the clip named after a
 * colour swaps in the picture of that colour; Coloured makes those clips. Until then their sprite
 * has no picture. A bulb has no Animator, and its light is found by its name, such as "Light1".
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>The coloured parts of large things.</summary>
static partial class BlockTemplates
{
    /// <summary>
    /// Flask and cork share the parent "Whole", so the clip "None" hides both by switching off one
    /// object. The Animator sits above it and stays active, so it can still play.
    /// </summary>
    static SceneObject Potion() => new()
    {
        Components = { new Animator([.. Coloured("Whole/Flask", "ColorPotion"), new("None") { Activate("Whole", (0, false)) }]) },
        Children =
        {
            new SceneObject("Whole")
            {
                Children =
                {
                    new SpriteRenderer { Name = "Flask", SortingOrder = PartOrder, Mask = MaskUse.Inside },
                    new Skeleton("PotionCork") { SortingOrder = PartOrder + 1, Mask = MaskUse.Inside },
                },
            },
        },
    };

    /// <summary>A bulb: dark glass, and over it the light, which can fade out.</summary>
    static SceneObject Bulb(string name) => new()
    {
        Scale = new(0.9f),
        Children =
        {
            new SpriteRenderer("BulbBox_Off") { SortingOrder = PartOrder, Mask = MaskUse.Inside },
            new SpriteRenderer { Name = $"Light{name}", SortingOrder = PartOrder + 1, Mask = MaskUse.Inside },
        },
    };

    /// <summary>One of eight firework rockets, in four columns of two. Once lit, it flies off and is gone.</summary>
    static (string, SceneObject) Rocket(int line)
    {
        // Rockets in the lower row, with odd numbers, go 2 higher, so that their flame and paper
        // both lie in front of the upper row. The highest paper is at PartOrder + 3, just behind
        // the box front at + 4.
        int order = PartOrder + line % 2 * 2;
        return ($"Line{line + 1}", new()
        {
            Position = new((line / 2 - 1.5f) * 27, line % 2 == 0 ? 25 : -17, 0),
            Components = { new Animator(Coloured("Rocket/Paper", "FireworkBox"), rocket) },
            Children =
            {
                new SceneObject("Rocket")
                {
                    Children =
                    {
                        new SpriteRenderer("FireworkBox_Flame") { Name = "Flame", Y = -44, SortingOrder = order, Alpha = 0, Mask = MaskUse.Inside },
                        new SpriteRenderer { Name = "Paper", SortingOrder = order + 1, Mask = MaskUse.Inside },
                    },
                },
            },
        });
    }

    /// <summary>
    /// On "Crush" the rocket shakes for 0.14 s before it climbs. Its order is raised at time 0,
    /// because at its usual one it would fly behind the box front, which is at BlockerOrder + 6.
    /// Flame and paper fade in the last 0.02 s of the flight, and the clip runs 0.05 s longer, so
    /// it ends with both unseen.
    /// </summary>
    static readonly Clip[] rocket =
    [
        new("Stand"),
        new("Crush", PartedEffects.FlightTime + 0.05f)
        {
            MoveX("Rocket", (0, 0), (0.04f, -2), (0.08f, 2), (0.12f, -2), (0.16f, 0)),
            MoveY("Rocket", (0, 0), (0.14f, 0), (PartedEffects.FlightTime, PartedEffects.Height, Ease.InQuad)),
            Order("Rocket/Paper", (0, BlockTemplate.BlockerOrder + 20)),
            Order("Rocket/Flame", (0, BlockTemplate.BlockerOrder + 19)),
            Fade("Rocket/Flame", (0, 0), (0.1f, 1), (PartedEffects.FlightTime - 0.02f, 1), (PartedEffects.FlightTime, 0)),
            Fade("Rocket/Paper", (0, 1), (PartedEffects.FlightTime - 0.02f, 1), (PartedEffects.FlightTime, 0)),
        },
    ];

    /// <summary>
    /// The path "Button" in the clips is the name of the child sprite, so rename both together.
    /// </summary>
    static SceneObject Button() => new()
    {
        Components = { new Animator(Coloured("Button", "BombSwitch")) },
        Children = { new SpriteRenderer { Name = "Button", SortingOrder = PartOrder, Mask = MaskUse.Inside } },
    };

    /// <summary>A clip for each colour, which shows the part's picture in it.</summary>
    static Clip[] Coloured(string path, string art) => [.. colours.Select(colour => new Clip(colour.Item1) { Swap(path, (0, $"{art}_{colour.Item1}")) })];
}
