using Velmorra.Engine;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>How far the middle of a part lies from that of the whole block, on each axis.</summary>
    const float PartAway = 26.5f;

    const int PartOrder = BlockTemplate.BlockerOrder + 2;

    /// <summary>Adds the looks of blocks with coloured parts that go one by one.</summary>
    static void AddParted(ObjectContainer container)
    {
        string[] corners = ["UL", "UR", "DL", "DR"];
        container.blocks[typeof(Block_ColorPotion)] = Parted("ColorPotion", ByColour(EffectTemplates.PieceCrush, EffectTemplates.WideChips("Chip_Wood")),
            () => Quarters(corners, _ => Potion()), [("mission", "ColorPotion_Goal")]);
        container.blocks[typeof(Block_BombSwitch)] = Parted("BombSwitch", ByColour(PartedEffects.Button, PartedEffects.Armed),
            () => [.. Quarters(corners, _ => Button()), Part("Charge", "BombSwitch_Charge", PartOrder + 1)]);
        container.blocks[typeof(Block_FireworkBox)] = Parted("FireworkBox", ByColour(PartedEffects.Rocket, PartedEffects.GreatFirework),
            () => [.. Enumerable.Range(0, 8).Select(Rocket), Part("Front", "FireworkBox_Front", PartOrder + 4)]);
        container.blocks[typeof(Block_BulbBox)] = Parted("BulbBox",
            new() { ["Crush-Bulb"] = EffectTemplates.Chips("Chip_Glass"), ["Crush-All"] = EffectTemplates.WideChips("Chip_Gold") },
            () => Quarters(["1", "2", "3", "4"], Bulb),
            [("R", "BulbBox_R"), ("Y", "BulbBox_Y"), ("G", "BulbBox_G"), ("B", "BulbBox_B")],
            ["Light1", "Light2", "Light3", "Light4"]);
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

    /// <summary>A block with parts over two by two cells. Its body lies below them and is seen where one is gone.</summary>
    static Template Parted(string art, Dictionary<string, Template> effects, Func<(string, SceneObject)[]> parts,
        (string, string)[]? sprites = null, string[]? numbered = null) =>
        new BlockTemplate
        {
            Name = $"Block_{art}",
            Sprites = [("", art), .. sprites ?? []],
            Icon = $"{art}_Goal",
            Clips = PieceClips.Fixed,
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Effects = effects,
            Parts = parts,
            Numbered = numbered ?? [],
        }.Build();

    /// <summary>The effects of a block with coloured parts: one for a part of each colour, and one for the block's end.</summary>
    static Dictionary<string, Template> ByColour(Func<string, Template> part, Template end)
    {
        var effects = CrushByColour(part);
        effects["Crush"] = end;
        return effects;
    }

    /// <summary>Makes four parts and places them upper left, upper right, lower left and lower right.</summary>
    static (string, SceneObject)[] Quarters(string[] names, Func<string, SceneObject> make) => [.. names.Select((name, i) =>
    {
        var part = make(name);
        part.Position = new(i % 2 == 0 ? -PartAway : PartAway, i < 2 ? PartAway : -PartAway, 0);
        return (name, part);
    })];
}
