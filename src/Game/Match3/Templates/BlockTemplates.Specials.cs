/*
 * Registers the four special pieces in the container's block table, by class, through one helper
 * that gives them the shared special clips, a creation sound and the default piece order. The
 * first picture listed also serves as the icon.
 */
using Velmorra.Engine;

namespace Module_3Match;

static partial class BlockTemplates
{
    static void AddSpecials(ObjectContainer container)
    {
        container.blocks[typeof(Block_4x1)] = Special("Block_4x1", "rocket_create", ("H", "S1H"), ("V", "S1H"));
        container.blocks[typeof(Block_2x2)] = Special("Block_2x2", "helicopter_create", ("S2", "S2"));
        container.blocks[typeof(Block_3x3)] = Special("Block_3x3", "bomb_create", ("S3", "S3"));
        container.blocks[typeof(Block_5x1)] = Special("Block_5x1", "rainbow_create", ("S4", "S4"));
    }

    static Template Special(string name, string sound, params (string, string)[] sprites) =>
        new BlockTemplate { Name = name, Sprites = sprites, Clips = PieceClips.Special, Sound = sound }.Build();
}
