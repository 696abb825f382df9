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

    const int PartOrder = BlockTemplate.BlockerOrder + 2;

    /// <summary>Things with coloured parts that go one by one.</summary>
    static void AddParted(ObjectContainer container)
    {
        container.blocks[typeof(Block_ColorPotion)] = new BlockTemplate
        {
            Name = "Block_ColorPotion",
            Sprites = [("", "ColorPotion"), ("mission", "ColorPotion_Goal")],
            Clips = PieceClips.Fixed,
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Effects = WithColours("{0}-Crush", EffectTemplates.PieceCrush, ("Crush", EffectTemplates.WideChips("Chip_Wood"))),
            Parts = () => Quarters(Potion),
        }.Build();
    }

    static Dictionary<string, Template> WithColours(string name, Func<string, Template> make, params (string, Template)[] others)
    {
        var effects = others.ToDictionary();
        foreach (var (colour, _) in colours) effects[string.Format(name, colour)] = make(colour);
        return effects;
    }

    static (string, SceneObject)[] Quarters(Func<SceneObject> make)
    {
        return [At("UL", -PartAway, PartAway), At("UR", PartAway, PartAway), At("DL", -PartAway, -PartAway), At("DR", PartAway, -PartAway)];

        (string, SceneObject) At(string name, float x, float y)
        {
            var part = make();
            part.Position = new(x, y, 0);
            return (name, part);
        }
    }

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

    /// <summary>A state for each colour, which shows its picture.</summary>
    static Clip[] Coloured(string path, string art) => [.. colours.Select(colour => new Clip(colour.Item1) { Swap(path, (0, $"{art}_{colour.Item1}")) })];
}
