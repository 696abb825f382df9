/*
 * Builds, once and on first use, the set of templates that levels draw from. Make copies the
 * entries of the board's container into a new one and then adds the level's own, so the board's
 * container doesn't get the additions.
 */
using Module_3Match;

namespace Velmorra.Level;

/// <summary>The board's templates, and those that only the game's own levels need.</summary>
static class LevelTemplates
{
    /// <summary>
    /// Lazy lets a single thread run Make while others wait for its result, which matters because
    /// LevelArt may ask for the container on a worker thread.
    /// </summary>
    static readonly Lazy<ObjectContainer> container = new(Make);

    public static ObjectContainer Container => container.Value;

    static ObjectContainer Make()
    {
        var board = BoardTemplates.Container;
        var made = new ObjectContainer
        {
            slotObject = board.slotObject, blockObject = board.blockObject, slotGroup = board.slotGroup, collector = board.collector,
        };
        // The looks themselves are shared with the board's container; only the tables are new.
        foreach (var (kind, look) in board.slots) made.slots[kind] = look;
        foreach (var (kind, look) in board.blocks) made.blocks[kind] = look;
        foreach (var (name, look) in board.effects) made.effects[name] = look;
        foreach (var (kind, look) in board.boosters) made.boosters[kind] = look;
        foreach (var (kind, look) in board.activates) made.activates[kind] = look;
        made.effects["OutGameCollect"] = new(Effect_OutGameCollect.Template, 4);
        made.activates[Activates.Vexa_PobbleGift] = new(GiftTemplate.Template, 4);
        made.activates[Activates.Common_BlockConvert_Param_StageEnd] =
            new(new(nameof(CorvaltonBlockConverterStageEnd), static () => new() { Components = { new CorvaltonBlockConverterStageEnd() } }), 1);
        return made;
    }
}
