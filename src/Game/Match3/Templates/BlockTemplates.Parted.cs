/*
 * Registers large blocks whose parts change or vanish one by one: potions, bulbs, rockets, buttons
 * and the frame of a badge. AddParted describes each block, and its Parts function builds named
 * child objects, laid out by Quarters, Rocket or Showcase. Coloured parts carry an animator with
 * one state per colour, made by Coloured, which swaps in the picture. Effects, clips and numbered
 * renderers find their targets by name, so a renamed part must be renamed wherever its name or
 * path is used.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>From the middle of a large thing to the middle of a part.</summary>
    const float PartAway = 26.5f;

    /// <summary>
    /// Parts begin two above the body. The firework box needs the most room: its rockets take the
    /// orders from here to 3 above, and its front lies at 4.
    /// </summary>
    const int PartOrder = BlockTemplate.BlockerOrder + 2;

    /// <summary>Things with coloured parts that go one by one.</summary>
    static void AddParted(ObjectContainer container)
    {
        // The offset moves the picture from the block's own cell, the lower left one, to the
        // middle of its two by two cells. Each colour has its own crush effect for a single flask,
        // beside the plain "Crush".
        container.blocks[typeof(Block_ColorPotion)] = new BlockTemplate
        {
            Name = "Block_ColorPotion",
            Sprites = [("", "ColorPotion"), ("mission", "ColorPotion_Goal")],
            Icon = "ColorPotion_Goal",
            Clips = PieceClips.Fixed,
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Effects = WithColours("{0}-Crush", EffectTemplates.PieceCrush, ("Crush", EffectTemplates.WideChips("Chip_Wood"))),
            Parts = () => Quarters(["UL", "UR", "DL", "DR"], _ => Potion()),
        }.Build();
        // The names in Numbered must match the renderers that Bulb makes: part "1" contains
        // "Light1". The lights have no picture of their own at first; the dark glass below them
        // always has one.
        container.blocks[typeof(Block_BulbBox)] = new BlockTemplate
        {
            Name = "Block_BulbBox",
            Sprites = [("", "BulbBox"), ("R", "BulbBox_R"), ("Y", "BulbBox_Y"), ("G", "BulbBox_G"), ("B", "BulbBox_B")],
            Icon = "BulbBox_Goal",
            Clips = PieceClips.Fixed,
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Effects = { ["Crush-Bulb"] = EffectTemplates.Chips("Chip_Glass"), ["Crush-All"] = EffectTemplates.WideChips("Chip_Gold") },
            Parts = () => Quarters(["1", "2", "3", "4"], Bulb),
            Numbered = ["Light1", "Light2", "Light3", "Light4"],
        }.Build();
        // The front is drawn over all eight rockets, so they seem to stand inside the box until
        // they fly.
        container.blocks[typeof(Block_FireworkBox)] = new BlockTemplate
        {
            Name = "Block_FireworkBox",
            Sprites = [("", "FireworkBox")],
            Icon = "FireworkBox_Goal",
            Clips = PieceClips.Fixed,
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Effects = WithColours("{0}-Crush", PartedEffects.Rocket, ("Crush", PartedEffects.GreatFirework)),
            Parts = () => [.. Enumerable.Range(0, 8).Select(Rocket), Part("Front", "FireworkBox_Front", PartOrder + 4)],
        }.Build();
        // The charge lies one order above the buttons and has no colour states.
        container.blocks[typeof(Block_BombSwitch)] = new BlockTemplate
        {
            Name = "Block_BombSwitch",
            Sprites = [("", "BombSwitch")],
            Icon = "BombSwitch_Goal",
            Clips = PieceClips.Fixed,
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Effects = WithColours("{0}-Crush", PartedEffects.Button, ("Crush", PartedEffects.Armed)),
            Parts = () => [.. Quarters(["UL", "UR", "DL", "DR"], _ => Button()), Part("Charge", "BombSwitch_Charge", PartOrder + 1)],
        }.Build();
        // Numbered lists the names "0" to "19", which Showcase has to supply in full: sixteen
        // quarters of the frame, then velvet, badge and two knots.
        container.blocks[typeof(Block_BadgeCollection)] = new BlockTemplate
        {
            Name = "Block_BadgeCollection",
            Icon = "BadgeCollection_Badge",
            Clips = badge,
            Effects = { ["Crush"] = PartedEffects.Badge, ["Crush-Frame"] = EffectTemplates.Chips("Chip_Gold") },
            Parts = Showcase,
            Numbered = [.. Enumerable.Range(0, 20).Select(number => $"{number}")],
        }.Build();
    }

    static Dictionary<string, Template> WithColours(string name, Func<string, Template> make, params (string, Template)[] others)
    {
        // The named effects go in first and the colours after them, so a colour replaces a named
        // effect with the same key. Two equal names among the others throw.
        var effects = others.ToDictionary();
        foreach (var (colour, _) in colours) effects[string.Format(name, colour)] = make(colour);
        return effects;
    }

    /// <summary>Upper left, upper right, lower left, lower right.</summary>
    static (string, SceneObject)[] Quarters(string[] names, Func<string, SceneObject> make) => [.. names.Select((name, i) =>
    {
        // The place follows from the index alone, so the order of the names matters: index 0 lands
        // at (-26.5, 26.5) and index 3 at (26.5, -26.5). Any position that the maker set is
        // overwritten.
        var part = make(name);
        part.Position = new(i % 2 == 0 ? -PartAway : PartAway, i < 2 ? PartAway : -PartAway, 0);
        return (name, part);
    })];

    /// <summary>
    /// The state "None" switches off the child "Whole", which takes flask and cork away together.
    /// The animator sits on the parent, outside what it switches off, so it can still change to a
    /// colour afterwards.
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

    /// <summary>The light fades out over dark glass.</summary>
    static SceneObject Bulb(string name) => new()
    {
        Children =
        {
            new SpriteRenderer("BulbBox_Off") { SortingOrder = PartOrder, Mask = MaskUse.Inside },
            new SpriteRenderer { Name = $"Light{name}", SortingOrder = PartOrder + 1, Mask = MaskUse.Inside },
        },
    };

    /// <summary>Two behind each other in each column. Once lit it flies off and is gone.</summary>
    static (string, SceneObject) Rocket(int line)
    {
        int order = PartOrder + line % 2 * 2;
        return ($"Line{line + 1}", new()
        {
            Position = new((line / 2 - 1.5f) * 27, line % 2 == 0 ? 25 : -17, 0),
            Components = { new Animator(Coloured("Rocket/Paper", "FireworkBox"), rocket) },
            Children =
            {
                new SceneObject("Rocket")
                {
                    // The clip moves this inner object and not the part itself, so the flight
                    // starts from the rocket's own place in the box. Colour and flight are
                    // separate animator layers, so the paper keeps its colour while it flies.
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
    /// "Crush" shakes the rocket for 0.16 seconds and lets it rise from 0.14 on, faster and faster.
    /// Its order jumps at once to above the front of the box, or it would pass behind it. Both
    /// pictures end fully faded and the clip leads to no other state, so the rocket stays gone.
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
    /// The child has to be called "Button", since the colour states look for it by that path.
    /// </summary>
    static SceneObject Button() => new()
    {
        Components = { new Animator(Coloured("Button", "BombSwitch")) },
        Children = { new SpriteRenderer { Name = "Button", SortingOrder = PartOrder, Mask = MaskUse.Inside } },
    };

    /// <summary>The frame in quarters of a cell, as the block numbers them, then velvet, badge and knots.</summary>
    static (string, SceneObject)[] Showcase()
    {
        // The order is also the numbering of the places: 0 lower left, 1 upper left, 2 lower
        // right, 3 upper right.
        string[] corners = ["BottomLeft", "TopLeft", "BottomRight", "TopRight"];
        string[] quarters =
        [
            .. corners,
            "Bottom", "Bottom", "Top", "Top", "Left", "Left", "Right", "Right",
            "InnerTopLeft", "InnerTopRight", "InnerBottomLeft", "InnerBottomRight",
        ];
        // Gives the place of each entry in quarters, so both arrays must keep the same length and
        // order. Number 6, the first "Top", has place 1 and goes to the upper left at (-16, 16);
        // number 7 has place 3 and goes to the upper right.
        int[] places = [0, 1, 2, 3, 0, 2, 1, 3, 1, 0, 3, 2, 1, 3, 0, 2];
        return
        [
            .. quarters.Select((art, number) =>
            {
                // The frame lies over the velvet, the badge over the frame and the knots on top.
                // The names are plain numbers, and the badge clip turns "Body/17", so a number
                // inserted before the badge would make it turn the wrong part.
                var quarter = Part($"{number}", $"BadgeCollection_{art}", BlockTemplate.BlockerOrder + 1);
                quarter.Item2.Position = new(places[number] < 2 ? -16 : 16, places[number] % 2 == 0 ? -16 : 16, 0);
                return quarter;
            }),
            Part("16", "BadgeCollection_Fill", BlockTemplate.BlockerOrder),
            Part("17", "BadgeCollection_Badge", BlockTemplate.BlockerOrder + 2),
            Knot("18", -HalfCell), Knot("19", HalfCell),
        ];

        static (string, SceneObject) Knot(string name, float x)
        {
            // The knots sit at the two upper corners of the cell, half a cell from its middle on
            // both axes.
            var knot = Part(name, "BadgeCollection_Knot", BlockTemplate.BlockerOrder + 3);
            knot.Item2.Position = new(x, HalfCell, 0);
            return knot;
        }
    }

    /// <summary>The frame stays where it is.</summary>
    static readonly Clip[] badge = [new("idle"), new("Interact", 0.3f) { Rotate("Body/17", (0, 0), (0.06f, -9), (0.14f, 7), (0.22f, -3), (0.3f, 0)), Then("idle") }];

    /// <summary>A state for each colour, which shows its picture.</summary>
    static Clip[] Coloured(string path, string art) => [.. colours.Select(colour => new Clip(colour.Item1) { Swap(path, (0, $"{art}_{colour.Item1}")) })];
}
