/*
 * Registers the blockers in the container's block table and holds the helpers that other parts of
 * the class use for their own blocks. A registration collects pictures from Levels, effects from
 * Chips or Bursts and parts from Part, and hands them to BlockTemplate, whose Build turns them
 * into a template. Picture and effect keys are plain strings that must match what the block's
 * class asks for.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>
    /// Half a cell's width. As an offset in both directions it moves a body from the centre of its
    /// own cell to the middle of two by two cells.
    /// </summary>
    const float HalfCell = 32;

    static void AddBlockers(ObjectContainer container)
    {
        // Levels gives the keys "4" to "1", so Box_4 comes first and is the icon. Chips gives
        // "1-Crush" to "4-Crush".
        container.blocks[typeof(Block_Box)] = Blocker("Block_Box", PieceClips.Fixed, Levels("Box", 4), Chips("Chip_Wood", "{0}-Crush", 1, 4));
        container.blocks[typeof(Block_Vase)] = Blocker("Block_Vase", PieceClips.Moving, Levels("Vase", 3), Chips("Chip_Clay", "Crush-{0}", 1, 2));
        container.blocks[typeof(Block_FuelTank)] = Blocker("Block_FuelTank", PieceClips.Moving, Levels("FuelTank", 3), new() { ["Crush"] = BombEffects.Tank });
        // The range 0 to 0 yields one entry, and as the name has no "{0}" its key is just "Crush".
        container.blocks[typeof(Block_GummyBear_Small)] = Blocker("Block_GummyBear_Small", PieceClips.Moving, [("", "GummyBear_Small")],
            Chips("Chip_Jelly", "Crush", 0, 0));
        container.blocks[typeof(Block_SunFlower)] = Blocker("Block_SunFlower", PieceClips.Growing, [("", "SunFlower")], Chips("Chip_Petal", "Crush", 0, 0));
        container.blocks[typeof(Block_WeddingPhotoFrame)] = new BlockTemplate
        {
            Name = "Block_WeddingPhotoFrame",
            Sprites = Levels("WeddingPhotoFrame", 3),
            Clips = PieceClips.Fixed,
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Effects = Bursts(EffectTemplates.WideChips("Chip_Glass"), "{0}", 0, 2),
        }.Build();
        // With no Sprites, Build finds no first picture, so Icon must be named here and the body's
        // pivot stays at its centre, not at its foot.
        container.blocks[typeof(Block_BoosterBag)] = new BlockTemplate
        {
            Name = "Block_BoosterBag",
            Clips = PieceClips.Moving,
            Icon = "BoosterBag_1",
            Effects = Chips("Chip_Cloth", "Crush-{0}", 1, 3),
            Parts = BagParts,
        }.Build();
    }

    /// <summary>
    /// The parts of the booster bag. The special piece in the bag is drawn in front of the open bag, but behind the closed one.
    /// </summary>
    static (string, SceneObject)[] BagParts() =>
    [
        Part("3", "BoosterBag_3", 12), Part("2", "BoosterBag_2", 12),
        Part("booster-3x3", "BoosterBag_booster-3x3", 13), Part("booster-2x2", "BoosterBag_booster-2x2", 13),
        Part("booster-4x1-H", "BoosterBag_booster-4x1-H", 13), Part("booster-4x1-V", "BoosterBag_booster-4x1-V", 13),
        Part("1", "BoosterBag_1", 14), Part("Deco2", "BoosterBag_Deco2", 15),
    ];

    static (string, SceneObject) Part(string name, string art, int order) =>
        (name, new SpriteRenderer(art) { SortingOrder = order, Mask = Velmorra.Engine.Graphics.MaskUse.Inside });

    /// <summary>
    /// For blockers of one cell: there is no offset, and the icon is the first picture.
    /// </summary>
    static Template Blocker(string name, Velmorra.Engine.Animation.Clip[] clips, (string, string)[] sprites, Dictionary<string, Template> effects) =>
        new BlockTemplate { Name = name, Sprites = sprites, Clips = clips, Order = BlockTemplate.BlockerOrder, Effects = effects }.Build();

    /// <summary>A picture for each number of hit points, the highest first.</summary>
    static (string, string)[] Levels(string art, int most) => [.. Enumerable.Range(1, most).Reverse().Select(level => ($"{level}", $"{art}_{level}"))];

    /// <summary>The same burst of chips under several names: "{0}" becomes each number from the first to the last.</summary>
    static Dictionary<string, Template> Chips(string chip, string name, int first, int last) => Bursts(EffectTemplates.Chips(chip), name, first, last);

    /// <summary>
    /// The names share one template. A range of several numbers needs "{0}" in the name, or the
    /// equal keys make ToDictionary throw.
    /// </summary>
    static Dictionary<string, Template> Bursts(Template burst, string name, int first, int last) =>
        Enumerable.Range(first, last - first + 1).ToDictionary(level => string.Format(name, level), _ => burst);
}
