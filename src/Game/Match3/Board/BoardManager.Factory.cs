/*
 * Puts blocks, effects, activations and boosters into cells: find the cell, let ObjectGenerator
 * make the object under it, then initialize it. Blocks need more, so the other CreateBlock
 * overloads lead to the one that takes a Block. It asks Takes, joins scene object, logical block
 * and visual, and lists the result by kind in the blocks dictionary. That entry stays until
 * RemoveBlocksDictionary is called.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Creates all blocks, effects, activations and boosters of the board. Each method returns null if the cell doesn't exist or can't
/// take the block.
/// </summary>
public sealed partial class BoardManager
{
    public BlockObject? CreateBlock(Int2 pos, Block? block, bool reduceDropInfo, bool isUserInput = false)
    {
        if (block == null || GetSlot(pos) is not { } cell || !Takes(cell, block.Layer)) return null;
        // Looked up before any object is generated, so that a failure here leaves no half-made
        // block in the cell.
        var template = objects.blocks[block.GetType()];

        var placed = ObjectGenerator.Instance.GenerateObject<BlockObject>(objects.blockObject, cell.Object)!;
        placed.info = block;
        placed.slot = cell;
        var visual = ObjectGenerator.Instance.GenerateObject<ResourceObject>(template, placed.Object)!;
        placed.resourceObject = visual;
        // Needs resourceObject to be set, because it asks that visual's animator which animations
        // exist.
        placed.FindAnimationHash();
        visual.LayerChange(Layers.Default);
        block.Initialize(placed, block.Parameter);
        if (visual.SpriteAssistant is { maskEnableWhenCreated: true } sprites) sprites.SetMaskEnable(true);
        cell.SetBlock(placed, isCreateTiming: true);
        block.OnEnable();
        block.SetShape(visual, pos);
        // The slot was set above, so it is null here only if one of the calls in between has taken
        // the block out again. Such a block isn't listed, but the Spawn event is still raised for
        // it.
        if (placed.slot != null) AddBlocksDictionary(placed);
        if (reduceDropInfo) BlockGenerator.ReduceDropInfo(block.BlockID, block.Parameter);
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.Spawn, new(block, cell, isUserInput));
        return placed;
    }

    /// <summary>Whether a cell can take a new block on a layer: the layer is free, and no block above forbids it.</summary>
    public static bool Takes(SlotObject cell, Layer layer)
    {
        // Only layers below an uncrushable top block are barred, and only in the Play state. With
        // such a block on Equip (2), a new one for Block (1) is refused during play, while Overlay
        // (3) stays open.
        if (cell.Blocks[layer] != null || !cell.info.IsBlockLocateable) return false;
        bool covered = cell.Blocks.Top?.info is { IsUnCrushable: true } top && layer < top.Layer;
        return !covered || InGameManager.Instance.state != InGameManager.GameState.Play;
    }

    public BlockObject? CreateBlock(Int2 pos, string? id, string? param, bool reduceDropInfo, bool isUserInput = false) =>
        string.IsNullOrEmpty(id) ? null : CreateBlock(pos, new BlockKey(id, param).GetNewBlock(), reduceDropInfo, isUserInput);

    /// <summary>
    /// Lowers the drop counts by default, as the random first fill does; the level's fixed starting
    /// blocks pass false.
    /// </summary>
    public BlockObject? CreateBlock(Int2 pos, BlockKey key, bool reduceDropInfo = true) => CreateBlock(pos, key.id, key.parameter, reduceDropInfo);

    /// <summary>
    /// Checks the cell first, so the effect id isn't looked up for a hole.
    /// </summary>
    public Effect? CreateEffect(Int2 pos, string commonEffectId, string parameter = "", float createDelay = 0) =>
        GetSlot(pos) == null ? null : CreateEffect(pos, objects.effects[commonEffectId].objResource, parameter, createDelay);

    public Effect? CreateEffect(Int2 pos, Template effect, string parameter = "", float createDelay = 0)
    {
        if (GetSlot(pos) is not { } cell) return null;
        var made = ObjectGenerator.Instance.GenerateObject<Effect>(effect, cell.Object);
        made?.Initialize(cell, parameter, createDelay, null);
        return made;
    }

    public Activate? CreateActivate(Int2 pos, Activates key, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        if (GetSlot(pos) is not { } cell) return null;
        var made = ObjectGenerator.Instance.GenerateObject<Activate>(objects.activates[key].objResource, cell.Object);
        made?.Initialize(cell, parameter, createDelay, spreadBlockKeyID);
        return made;
    }

    public Booster? CreateBooster(Int2 pivot, Booster.Type type)
    {
        if (GetSlot(pivot) is not { } cell) return null;
        var made = ObjectGenerator.Instance.GenerateObject<Booster>(objects.boosters[type], cell.Object);
        made?.Initialize(cell);
        return made;
    }

    /// <summary>
    /// Appending keeps each list in creation order, which GetBlocks relies on.
    /// </summary>
    void AddBlocksDictionary(BlockObject block)
    {
        var id = block.info!.BlockID;
        if (!blocks.TryGetValue(id, out var list)) blocks[id] = list = [];
        list.Add(block);
    }

    /// <summary>
    /// Finds the list by the current BlockID, so info must still be the one the block was listed
    /// with. An emptied list stays in the dictionary.
    /// </summary>
    public void RemoveBlocksDictionary(BlockObject block)
    {
        if (block.info != null && blocks.TryGetValue(block.info.BlockID, out var list)) list.Remove(block);
    }
}
