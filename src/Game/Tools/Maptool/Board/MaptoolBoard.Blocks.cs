/*
 * Keeps the blocks by cell and then by layer, with a large block entered as the same object under
 * each cell of its shape. SetBlock checks the whole shape before it enters anything, so a refused
 * block leaves no trace. Removal by cell or of everything ends in DeleteBlock, which clears all
 * the entries of a block together.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The blocks on the board. A large one is listed in each cell that it covers.</summary>
public sealed partial class MaptoolBoard
{
    Dictionary<Int2, Dictionary<Layer, MaptoolBlock>> blocks = [];

    public MaptoolBlock? SetBlock(int x, int y, Block kind)
    {
        if (!GetCanPutBlockPlace(x, y, kind.InitialShape, kind.Layer)) return null;
        var block = new MaptoolBlock();
        block.InitBlock((x, y), kind, objectContainer);
        foreach (var (dx, dy) in kind.InitialShape)
        {
            var pos = new Int2(x + dx, y + dy);
            if (!blocks.TryGetValue(pos, out var layers)) blocks.Add(pos, layers = []);
            // Add would throw on a taken layer; the check above has made sure that this layer is
            // free in each cell.
            layers.Add(kind.Layer, block);
        }
        return Lay(block, x, y);
    }

    public bool GetCanPutBlockPlace(int x, int y, IReadOnlyList<Int2> shape, Layer layer) => shape.All(offset =>
        IsInside(x + offset.X, y + offset.Y)
        && slots.TryGetValue((x + offset.X, y + offset.Y), out var slot) && slot.SlotInfo.IsBlockLocateable
        && GetBlock(x + offset.X, y + offset.Y, layer) == null);

    public MaptoolBlock? GetBlock(int x, int y, Layer layer) => blocks.GetValueOrDefault((x, y))?.GetValueOrDefault(layer);

    /// <summary>Removes the block that covers this cell, from all its cells.</summary>
    public void DeleteBlock(int x, int y, Layer layer)
    {
        if (GetBlock(x, y, layer) is not { } block) return;
        // Counts from the anchor, not from the given cell: a block at (2, 3) with offsets (0, 0)
        // and (1, 0) leaves both cells even when deleted through (3, 3).
        foreach (var offset in block.BlockInfo.InitialShape) blocks[block.Pos + offset].Remove(layer);
        block.Destroy();
    }

    public void DeleteAllBlockInPos(int x, int y)
    {
        if (!blocks.TryGetValue((x, y), out var layers)) return;
        foreach (var layer in layers.Keys.ToArray()) DeleteBlock(x, y, layer);
    }

    // Nothing in the game calls this yet.
    public void ClearBlock()
    {
        foreach (var (x, y) in blocks.Keys.ToArray()) DeleteAllBlockInPos(x, y);
    }
}
