using Velmorra.Engine;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>Things that move, send something out or drive off.</summary>
    static void AddMovers(ObjectContainer container)
    {
        container.blocks[typeof(Block_BringDown)] = Blocker("Block_BringDown", PieceClips.Moving, [("", "BringDown")],
            new() { ["Collect"] = MoverEffects.Glitter, ["Out"] = MoverEffects.Arrival });
        container.blocks[typeof(Block_ChocolatePond)] = Still("ChocolatePond", new() { ["Leap"] = MoverEffects.Leap });
        container.blocks[typeof(Block_GummyBear_Big)] = Still("GummyBear_Big", new() { ["Crush"] = MoverEffects.Jelly });
    }

    /// <summary>Over two by two cells, with one picture for its whole life.</summary>
    static Template Still(string name, Dictionary<string, Template> effects) => new BlockTemplate
    {
        Name = $"Block_{name}", Sprites = [("", name)], Clips = PieceClips.Fixed, Order = BlockTemplate.BlockerOrder, Offset = new(HalfCell, HalfCell), Effects = effects,
    }.Build();
}
