/*
 * Registers the four special pieces, which differ only in skeleton, sound and icons. Special
 * returns a template whose function builds the sprites, the skeleton and the body anew each time
 * it runs.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Module_3Match;

static partial class BlockTemplates
{
    static void AddSpecials(ObjectContainer container)
    {
        // The only special with two pictures, "H" and "V". The first pair listed also supplies the
        // common icon.
        container.blocks[typeof(Block_4x1)] = Special("Block_4x1", "S1H", "rocket_create", ("H", "S1H"), ("V", "S1V"));
        container.blocks[typeof(Block_2x2)] = Special("Block_2x2", "S2", "helicopter_create", ("S2", "S2"));
        container.blocks[typeof(Block_3x3)] = Special("Block_3x3", "S3", "bomb_create", ("S3", "S3"));
        container.blocks[typeof(Block_5x1)] = Special("Block_5x1", "S4", "rainbow_create", ("S4", "S4"));
    }

    /// <summary>A special piece: a skeleton, on a body that squashes when it lands.</summary>
    static Template Special(string name, string skeleton, string sound, params (string Key, string Art)[] icons) => new(name, () =>
    {
        var art = icons.ToDictionary(pair => pair.Key, pair => Sprites.Get(pair.Art));
        var icon = art[icons[0].Key];
        // Body goes down by half the icon's height and the skeleton up by as much, so the figure
        // stays put but squashes towards its foot. With an icon 80 high, Body is at -40 and the
        // skeleton at +40. Without an icon both stay at 0.
        float foot = -(icon?.Size.Y ?? 0) / 2;
        var figure = new Skeleton(skeleton)
        {
            Name = "Skeleton", Y = -foot, SortingOrder = BlockTemplate.PieceOrder, Mask = MaskUse.Inside,
            Components = { new SkeletonInitializer { initAnimName = "Create", loopIdleName = "Idle" } },
        };
        return new()
        {
            Components =
            {
                new ResourceObject { commonIcon = icon, createSoundId = sound },
                new SpriteAssistant { sk = [figure], sprites = art, maskEnableWhenCreated = true },
                new ComponentDictionary(),
                new Animator(PieceClips.Special),
            },
            Children = { new SceneObject("Body") { Y = foot, Children = { figure } } },
        };
    });
}
