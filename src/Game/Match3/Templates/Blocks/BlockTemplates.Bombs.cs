/*
 * Registers blocks that reach over more than one cell, and defines the clips that only they use.
 * Most go through Large, which adds a picture per hit point and the offset to the middle of four
 * cells. The fuel bomb is put together from parts, and a second clip layer shows its level while
 * the first one moves the body. The honey bottle bypasses BlockTemplate and builds its own scene,
 * because a skeleton draws it. Clips reach objects by paths such as "Body/Flash", so the names in
 * the scene and in the clips must change together.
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
    /// <summary>Adds the looks of bombs, bottles and bricks.</summary>
    static void AddBombs(ObjectContainer container)
    {
        // The pictures are keyed "4" to "1" but the effects "3" to "0", so the two sets of keys
        // are one apart: there is no effect "4" and no picture "0".
        container.blocks[typeof(Block_ArmorPinata)] = Large("ArmorPinata", 4, PieceClips.Moving,
            new() { ["3"] = BombEffects.Armour, ["2"] = BombEffects.Paper, ["1"] = BombEffects.Paper, ["0"] = BombEffects.Party });
        container.blocks[typeof(Block_BoneBox)] = Large("BoneBox", 3, PieceClips.Fixed, new() { ["Crush"] = BombEffects.Bones });
        container.blocks[typeof(Block_Boom)] = Large("Boom", 3, boomClips, new() { ["Crush"] = BombEffects.Blast });
        // Five pictures, "5" to "1", go with five effects, "Crush-2" to "Crush-6", of which only
        // the last is the whole wall. The touch clips go into the second layer, so that a touch
        // doesn't interrupt a clip of the first.
        container.blocks[typeof(Block_RedBrick)] = Large("RedBrick", 5, brickClips, new()
        {
            ["Crush-2"] = BombEffects.Brick, ["Crush-3"] = BombEffects.Brick, ["Crush-4"] = BombEffects.Brick, ["Crush-5"] = BombEffects.Brick,
            ["Crush-6"] = BombEffects.Wall,
        }, brickTouch);
        container.blocks[typeof(Block_JamBottle)] = Large("JamBottle", 3, PieceClips.Fixed, new() { ["Crush"] = BombEffects.Jam });
        // There is no first picture to measure, so the body's pivot is its centre, and
        // FuelBombParts places its parts from there. Both the icon and the visible layers have to
        // be named explicitly.
        container.blocks[typeof(Block_FuelBomb)] = new BlockTemplate
        {
            Name = "Block_FuelBomb", Icon = "FuelBomb", Clips = fuelClips, SecondLayer = fuelLevel, Parts = FuelBombParts, Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell), Effects = new() { ["Fill"] = BombEffects.Fuel, ["Crush"] = BombEffects.LoudBlast },
        }.Build();
        // Passes the method itself, not its result, so the scene is made when the template calls
        // it.
        container.blocks[typeof(Block_HoneyBottle)] = new("Block_HoneyBottle", HoneyBottle);
    }

    /// <summary>A block over two by two cells, with a picture for each number of hit points.</summary>
    static Template Large(string name, int most, Clip[] clips, Dictionary<string, Template> effects, Clip[]? touch = null) => new BlockTemplate
    {
        Name = $"Block_{name}", Sprites = Levels(name, most), Clips = clips, SecondLayer = touch ?? [], Order = BlockTemplate.BlockerOrder,
        Offset = new(HalfCell, HalfCell), Effects = effects,
    }.Build();

    /// <summary>The time bomb rings at each hit. After the last one it swells and trembles until it goes off.</summary>
    static readonly Clip[] boomClips =
    [
        new("Initialization"), .. PieceClips.Fixed, Ringing("Crush_1"), Ringing("Crush_2"),
        new("Crush_3", 1.25f)
        {
            Rotate("Body", [.. Enumerable.Range(0, 25).Select(i => new Key(i * 0.05f, i % 2 == 0 ? i * 0.25f : -i * 0.25f))]),
            Scale("Body", (0, 1), (0.06f, 0.9f), (0.2f, 1.05f), (0.9f, 1.16f), (1.15f, 1.32f), (1.25f, 0.6f)),
            Fade("Body/Flash", (0, 0.5f), (0.2f, 0), (0.4f, 0.4f), (0.55f, 0), (0.7f, 0.5f), (0.8f, 0),
                (0.9f, 0.6f), (0.98f, 0.1f), (1.06f, 0.7f), (1.12f, 0.2f), (1.2f, 1)),
        },
        Rewinding("Crush_1_Initialization"), Rewinding("Crush_2_Initialization"),
    ];

    /// <summary>
    /// The swings shrink from 8 degrees to 0, and rotation and scale end at their resting values,
    /// so the change to "idle" causes no jump.
    /// </summary>
    static Clip Ringing(string name) => new(name, 0.5f)
    {
        Rotate("Body", (0, 0), (0.04f, -8), (0.1f, 8), (0.16f, -7), (0.22f, 6), (0.28f, -5), (0.34f, 4), (0.42f, -2), (0.5f, 0)),
        Scale("Body", (0, 1), (0.05f, 0.9f), (0.14f, 1.1f), (0.5f, 1)),
        Fade("Body/Flash", (0, 0.6f), (0.16f, 0)),
        Then("idle"),
    };

    /// <summary>
    /// The body is narrowest, at a tenth of its width, after 0.12 seconds, just when the flash is
    /// strongest. Then it widens past its normal size and settles at 1 before "idle" follows.
    /// </summary>
    static Clip Rewinding(string name) => new(name, 0.45f)
    {
        ScaleX("Body", (0, 1), (0.12f, 0.1f), (0.24f, 1.08f), (0.45f, 1)),
        ScaleY("Body", (0, 1), (0.12f, 1.06f), (0.24f, 0.96f), (0.45f, 1)),
        Fade("Body/Flash", (0, 0), (0.12f, 0.9f), (0.3f, 0)),
        Then("idle"),
    };

    /// <summary>
    /// Range(1, 5) gives the clips "Lv1" to "Lv5". "Crush" names no clip to follow it, so it ends
    /// with the body at 0.7 of its size and the flash almost full.
    /// </summary>
    static readonly Clip[] brickClips =
    [
        new("Idle"), new("idle"), .. Enumerable.Range(1, 5).Select(stage => PieceClips.Hit($"Lv{stage}")),
        new("Crush", 0.2f) { Scale("Body", (0, 1), (0.06f, 1.08f), (0.2f, 0.7f)), Fade("Body/Flash", (0, 0.4f), (0.2f, 0.9f)) },
    ];

    /// <summary>
    /// Runs beside brickClips as the second layer, so it returns to its own "Rest" and not to
    /// "idle", which belongs to the other layer. It only rotates the body, while "Crush" there
    /// scales and flashes it.
    /// </summary>
    static readonly Clip[] brickTouch =
    [
        new("Rest"),
        new("Interact", 0.3f) { Rotate("Body", (0, 0), (0.06f, -3), (0.14f, 2.4f), (0.22f, -1.2f), (0.3f, 0)), Then("Rest") },
    ];

    /// <summary>The fuel bomb trembles when it's nearly full.</summary>
    static readonly Clip[] fuelClips =
    [
        new("idle") { Above("Fuel", 0.74f, "hot") },
        new("hot", 1.6f, true) { Rotate("Body", (0, 0), (0.05f, -1.6f), (0.11f, 1.6f), (0.17f, -1.4f), (0.23f, 1.2f), (0.3f, 0), (1.6f, 0)) },
        new("Interact", 0.3f) { Rotate("Body", (0, 0), (0.06f, -5), (0.14f, 4), (0.22f, -2), (0.3f, 0)), Then("idle") },
        new("Fill", 0.35f)
        {
            ScaleX("Body", (0, 1), (0.08f, 1.1f), (0.18f, 0.95f), (0.35f, 1)),
            ScaleY("Body", (0, 1), (0.08f, 0.92f), (0.18f, 1.07f), (0.35f, 1)), Then("idle"),
        },
    ];

    /// <summary>
    /// How far the fuel's surface rises from empty to full. FuelBombParts places the window's lower
    /// edge by it and fuelLevel moves the surface by it, so it must fit the height of the fuel
    /// picture.
    /// </summary>
    const float WindowHeight = 67;

    /// <summary>Shows in the bomb's window how full the bomb is.</summary>
    static readonly Clip[] fuelLevel =
        [new("Filled") { ScaleY("Body/Fuel/Column", (0, 1)).Times("Fuel"), MoveY("Body/Fuel/Surface", (0, WindowHeight)).Times("Fuel") }];

    /// <summary>
    /// The part "Fuel" has its origin at the window's lower edge: -6 - 67 / 2 = -39.5 from the
    /// body's centre. The orders put the back at 12, the fuel at 13, its surface at 14 and the
    /// shell at 15. The names "Fuel", "Column" and "Surface" are the paths in fuelLevel.
    /// </summary>
    static (string, SceneObject)[] FuelBombParts() =>
    [
        Part("Back", "FuelBomb_Back", BlockTemplate.BlockerOrder),
        ("Fuel", new()
        {
            Y = -6 - WindowHeight / 2,
            Children =
            {
                new SceneObject("Column")
                {
                    // The picture sits half a window above the column's origin, so scaling the
                    // column makes it grow upwards from the bottom instead of from its middle. At
                    // half full, its centre drops from 33.5 to 16.75, and the surface stands at
                    // 33.5, the top of the shortened column.
                    Children =
                    {
                        new SpriteRenderer("FuelBomb_Fuel") { Y = WindowHeight / 2, SortingOrder = BlockTemplate.BlockerOrder + 1, Mask = MaskUse.Inside },
                    },
                },
                new SpriteRenderer("FuelBomb_Surface") { Name = "Surface", SortingOrder = BlockTemplate.BlockerOrder + 2, Mask = MaskUse.Inside },
            },
        }),
        Part("Shell", "FuelBomb_Shell", BlockTemplate.BlockerOrder + 3),
    ];

    /// <summary>
    /// The honey bottle, two cells high. Its parts Ribbon, Top and Flow are empty: they mark the places from which bits of the
    /// bottle fly off.
    /// </summary>
    static SceneObject HoneyBottle()
    {
        // These pictures go to the SpriteAssistant, and one becomes the icon. The skeleton draws
        // the bottle itself.
        var art = Levels("HoneyBottle", 4).ToDictionary(pair => pair.Item1, pair => Sprites.Get(pair.Item2));
        var icon = art["4"];
        // Negative: the distance from the picture's centre down to its lower edge. The body is
        // moved there, and the figure is moved back up by as much, so that clips scale and turn
        // the bottle about its foot.
        float foot = -icon!.Size.Y / 2;
        var figure = new Skeleton("HoneyBottle") { Name = "Skeleton", Y = -foot, SortingOrder = BlockTemplate.BlockerOrder, Mask = MaskUse.Inside };
        // These heights count from the bottle's foot, as the body's origin lies there. Parts given
        // to BlockTemplate count from the picture's centre instead, and Build converts them.
        SceneObject ribbon = new("Ribbon") { Y = 83 }, top = new("Top") { Y = 108 }, flow = new("Flow") { Y = 74 };
        // The body moves up by half a cell but not sideways, as the bottle is one cell wide. The
        // objects must be listed by hand here, because Build, which otherwise collects them by
        // name, isn't used.
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = icon },
                new SpriteAssistant { sk = [figure], sprites = art, maskEnableWhenCreated = true },
                new ComponentDictionary
                {
                    objects = { ["Ribbon"] = ribbon, ["Top"] = top, ["Flow"] = flow },
                    effects =
                    {
                        ["Crush-3-Ribbon"] = BombEffects.Ribbon, ["Crush-3-Top"] = BombEffects.Lid, ["Crush-2"] = BombEffects.Drops,
                        ["Crush-1"] = BombEffects.Drops, ["Crush-0"] = BombEffects.Bottle, ["Spawn"] = BombEffects.Splash,
                    },
                },
                new Animator(PieceClips.Carried),
            },
            Children = { new SceneObject("Body") { Y = foot + HalfCell, Children = { figure, ribbon, top, flow } } },
        };
    }
}
