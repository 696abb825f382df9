using Velmorra.Engine;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>From the middle of a large thing to the middle of a part.</summary>
    const float PartAway = 26.5f;

    const int PartOrder = BlockTemplate.BlockerOrder + 2;

    /// <summary>Things with coloured parts that go one by one.</summary>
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

    /// <summary>The body lies under the parts and shows where they are gone.</summary>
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

    /// <summary>One effect for a part of each colour, and one for the end.</summary>
    static Dictionary<string, Template> ByColour(Func<string, Template> part, Template end)
    {
        var effects = CrushByColour(part);
        effects["Crush"] = end;
        return effects;
    }

    /// <summary>Upper left, upper right, lower left, lower right.</summary>
    static (string, SceneObject)[] Quarters(string[] names, Func<string, SceneObject> make) => [.. names.Select((name, i) =>
    {
        var part = make(name);
        part.Position = new(i % 2 == 0 ? -PartAway : PartAway, i < 2 ? PartAway : -PartAway, 0);
        return (name, part);
    })];
}
