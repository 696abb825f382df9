/*
 * Registers the looks of the piece to bring down, two still blocks, the boomerang jar and the lawn
 * mower. Still and the jar use BlockTemplate, with an offset that centres a picture over two by
 * two cells. Mower builds its scene object by hand and takes the clips and sorting order as
 * arguments, so the same mower can stand on the board with mowerClips or be given MowerDrive to
 * leave it.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Adds the looks of blocks that move, send something out or drive off.</summary>
    static void AddMovers(ObjectContainer container)
    {
        container.blocks[typeof(Block_BringDown)] = Blocker("Block_BringDown", PieceClips.Moving, [("", "BringDown")],
            new() { ["Collect"] = MoverEffects.Glitter, ["Out"] = MoverEffects.Arrival });
        container.blocks[typeof(Block_ChocolatePond)] = Still("ChocolatePond", new() { ["Leap"] = MoverEffects.Leap });
        container.blocks[typeof(Block_GummyBear_Big)] = Still("GummyBear_Big", new() { ["Crush"] = MoverEffects.Jelly });
        // The effects get the keys "Crush-0" to "Crush-5". Only "Crush-5" throws bits of cloth,
        // and the other five throw glass. The offset of half a cell on both axes puts the picture
        // in the middle of its four cells, while the block's own cell stays the lower left one.
        container.blocks[typeof(Block_BoomerangJar)] = new BlockTemplate
        {
            Name = "Block_BoomerangJar", Icon = "BoomerangJar_Icon",
            Sprites = [("whole", "BoomerangJar_Body"), ("broken", "BoomerangJar_Body_Broken")],
            Clips = PieceClips.Moving, Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell), Parts = JarParts,
            Effects = Enumerable.Range(0, 6).ToDictionary(left => $"Crush-{left}",
                left => left == 5 ? EffectTemplates.WideChips("Chip_Cloth") : EffectTemplates.WideChips("Chip_Glass")),
        }.Build();
        // The lambda builds a new mower each time it runs, but all of them share the one array of
        // clips.
        container.blocks[typeof(Block_LawnMower)] = new("Block_LawnMower", static () => Mower(mowerClips));
    }

    /// <summary>The parts of the jar. Of the six helicopters in it, only three are seen behind the glass: more would be a tangle.</summary>
    static (string, SceneObject)[] JarParts() =>
    [
        Packed("1", -21, -30, 8), Packed("2", 21, -27, -10), Packed("3", 1, 4, -4),
        ("4", new() { X = -20 }), ("5", new() { X = 20 }), ("6", new() { Y = -36 }),
        Part("Lv1-2", "BoomerangJar_Lv1-2", FrontOrder), Part("Lv3", "BoomerangJar_Lv3", FrontOrder), Part("Lv4-5", "BoomerangJar_Lv4-5", FrontOrder),
        Part("Lv1-2_Deco1", "BoomerangJar_Lv1-2_Deco1", FrontOrder + 1), Part("Lv1-2_Deco2", "BoomerangJar_Lv1-2_Deco2", FrontOrder + 1),
        Part("Lv4-5_Deco1", "BoomerangJar_Lv4-5_Deco1", FrontOrder + 1), Part("Lv4-5_Deco2", "BoomerangJar_Lv4-5_Deco2", FrontOrder + 1),
    ];

    /// <summary>
    /// Makes a helicopter that lies in the jar, with the picture that Block_2x2 has as its icon, a
    /// little smaller and tilted by the given degrees.
    /// </summary>
    static (string, SceneObject) Packed(string name, float x, float y, float tilt)
    {
        // The tuple is a value, but Item2 refers to the scene object, so the scale and tilt set
        // here reach the part that is returned.
        var packed = Part(name, "S2", InsideOrder, x, y);
        packed.Item2.Scale = new(0.88f);
        packed.Item2.Rotation = tilt;
        return packed;
    }

    /// <summary>
    /// Both clips end in "Idle" with a capital, so that name has to stay in the list beside "idle".
    /// </summary>
    static readonly Clip[] mowerClips =
    [
        new("Idle"), new("idle"), new("Interact", 0.3f) { Rotate("Body", (0, 0), (0.06f, -3), (0.14f, 3), (0.22f, -1), (0.3f, 0)), Then("Idle") },
        new("Collect", 0.22f) { Scale("Body", (0, 1), (0.07f, 1.1f), (0.15f, 0.97f), (0.22f, 1)), Then("Idle") },
    ];

    /// <summary>The mower trembles, then drives off the board.</summary>
    internal static readonly Clip[] MowerDrive =
    [
        new("Crush", 2)
        {
            // The moves set positions outright, so MoveY starts from HalfCell, where Mower puts
            // the Body; starting from 0 would make it jump. The shake has 12 keys, 0.045 s apart,
            // the last at 0.495 s, and one more at 0.55 s brings X back to 0. Meanwhile the mower
            // draws back 12 units until 0.5 s, then runs 12 cells forward by 1.3 s. The rest of
            // the 2 s it stays out there.
            Scale("Body/Cover", (0, 0), (0.2f, 1.25f, Ease.OutQuad), (0.3f, 1)),
            MoveX("Body", [.. Enumerable.Range(0, 12).Select(i => new Key(i * 0.045f, i % 2 == 0 ? 0 : 2.5f)), new(0.55f, 0)]),
            MoveY("Body", (0, HalfCell), (0.3f, HalfCell), (0.5f, HalfCell - 12, Ease.OutQuad), (0.55f, HalfCell), (1.3f, HalfCell + 12 * Global.SlotOffset)),
        },
    ];

    /// <summary>The lawn mower, two cells long. Its own cell is the rear one, and the count lies on the grass bag.</summary>
    internal static SceneObject Mower(Clip[] clips, int order = BlockTemplate.BlockerOrder)
    {
        // One sprite for each colour, under the colour's key. The "R" sprite also serves as the
        // first picture and as the common icon.
        var art = colours.ToDictionary(colour => colour.Item1, colour => Sprites.Get($"LawnMower_{colour.Item2}"));
        // This same object goes to the SpriteAssistant and into the Body, so a sprite the
        // assistant swaps is the one on view.
        var picture = new SpriteRenderer(art["R"]) { Name = "Picture", SortingOrder = order };
        var count = new TextRenderer("", Look.BigCount) { Name = "Count", Y = -23.5f, Scale = new(0.46f), SortingOrder = order + 1 };
        // The root stays in the rear cell. Only the Body moves half a cell forward, to the middle
        // of the two cells.
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = art["R"] },
                new SpriteAssistant { sr = [picture], sprites = art },
                new ComponentDictionary { objects = { ["Count"] = count }, effects = { ["Collect"] = EffectTemplates.Chips("Chip_Grass") } },
                new Animator(clips),
            },
            Children = { new SceneObject("Body") { Y = HalfCell, Children = { picture, count } } },
        };
    }

    /// <summary>A block over two by two cells that always shows the same picture.</summary>
    static Template Still(string name, Dictionary<string, Template> effects) => new BlockTemplate
    {
        Name = $"Block_{name}", Sprites = [("", name)], Clips = PieceClips.Fixed, Order = BlockTemplate.BlockerOrder,
        Offset = new(HalfCell, HalfCell), Effects = effects,
    }.Build();
}
