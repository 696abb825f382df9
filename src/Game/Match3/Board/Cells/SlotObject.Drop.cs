using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Which cells wait for a block from this one, and which of them gets it.</summary>
public sealed partial class SlotObject
{
    static readonly Direction[] dropWays = [Direction.Up, Direction.UpLeft, Direction.UpRight];

    /// <summary>The game time in ticks at which the cell's blocks began to wait for their fall. -1 while they have no cell to fall into.</summary>
    public long waitDropStartTime = -1;

    /// <summary>Whether they have waited long enough, or don't have to.</summary>
    public bool HasWaited => waitDropStartTime < 0 || Time.GameTicks - waitDropStartTime >= Ticks.From(Global.DropDelay);

    /// <summary>The cells below that may have room for a block from here, the one in the same column first.</summary>
    readonly List<SlotObject> dropTargets = [];

    public int GetCurrentDropTargetCount() => dropTargets.Count;

    public void RegisterDropTargets()
    {
        foreach (var dir in info.GetDropTargetPos()) connectedSlots[dir]?.AddDropTarget(this);
    }

    public void CheckoutDropTargets()
    {
        foreach (var dir in info.GetDropTargetPos()) connectedSlots[dir]?.RemoveDropTarget(this);
    }

    public void AddDropTarget(SlotObject slot)
    {
        if (dropTargets.Contains(slot)) return;
        if (slot.index.X == index.X) dropTargets.Insert(0, slot);
        else dropTargets.Add(slot);
    }

    public void RemoveDropTarget(SlotObject slot) => dropTargets.Remove(slot);

    /// <summary>
    /// The cell into which this cell's blocks can fall now; null if there is none. Straight down comes first. Diagonally they
    /// fall only into a cell that neither its generator nor a block above it can fill.
    /// </summary>
    public SlotObject? FindDropSlot()
    {
        if (dropTargets.Count == 0 || state != SlotState.Normal || Blocks[Layer.Block] == null) return null;
        if (Blocks.Top?.info?.IsDropable != true) return null;
        if (IsContainsMultiBlock()) return FindMultiBlockDropSlot();
        if (connectedSlots[Direction.Down]?.info is Slot_Transparent hole)
            return hole.NotTransparentSlot() is { } under && under.IsAcceptable(Blocks) ? under : null;

        foreach (var target in dropTargets)
        {
            if (target.index.X == index.X && target.IsAcceptable(Blocks)) return target;
            if (target.IsMoveableFromGenerator() || target.IsMoveableFromUpper()) continue;
            if (target.IsAcceptable(Blocks)) return target;
        }
        return null;
    }

    /// <summary>
    /// The cell into which a block that covers several cells can fall: only straight down. It passes the gaps of the board, but
    /// never comes to rest in one.
    /// </summary>
    SlotObject? FindMultiBlockDropSlot()
    {
        for (var below = connectedSlots[Direction.Down]; below != null; below = below.connectedSlots[Direction.Down])
        {
            if (!below.IsAcceptable(Blocks) || !IsAllMultiBlockDropable(below.index)) return null;
            if (!IsAnyMultiBlockInGap(below.index)) return below;
        }
        return null;
    }

    bool IsAnyMultiBlockInGap(Int2 slotIndex)
    {
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
        {
            if (Blocks[layer]?.info is not { ShapeCount: > 1 } block) continue;
            foreach (var offset in block.InitialShape)
                if (BoardManager.Instance.GetSlot(slotIndex + offset) is { info.IsBlockLocateable: false }) return true;
        }
        return false;
    }

    /// <summary>Whether this cell can take the moving blocks of another cell.</summary>
    public bool IsAcceptable(BlockStack come)
    {
        if (state != SlotState.Normal) return false;
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
        {
            if (come[layer]?.info is not { IsAttactedAtSlot: false } block) continue;
            if (block is Block_Child || !info.CanAttachBlock(block) || Blocks[layer] != null) return false;
        }
        return true;
    }

    public bool IsContainsMultiBlock()
    {
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
            if (Blocks[layer]?.info is { ShapeCount: > 1 }) return true;
        return false;
    }

    /// <summary>Whether the row of a cell further down has room for the large block that stands here, over its whole width.</summary>
    public bool IsAllMultiBlockDropable(Int2 slotIndex)
    {
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
        {
            if (Blocks[layer]?.info is not { ShapeCount: > 1 } block) continue;
            foreach (var offset in block.InitialShape)
                if (BoardManager.Instance.GetSlot(slotIndex + (offset.X, 0)) is not { } cell || cell.Blocks[layer] != null) return false;
        }
        return true;
    }

    public bool IsMoveableFromGenerator()
    {
        if (closestGenerator?.slot is not { } source || source.index.X != index.X || source.index.Y < index.Y) return false;
        for (SlotObject? at = source; at != this; at = at.connectedSlots[Direction.Down])
            if (at == null || at.Blocks.Top?.info is { IsDropable: false } || at.IsLargeBlockStuck()) return false;
        return true;
    }

    public bool IsMoveableFromUpper()
    {
        for (var at = connectedSlots[Direction.Up]; at != null; at = at.connectedSlots[Direction.Up])
        {
            if (at.Blocks.Top?.info is not { } top) continue;
            if (!top.IsDropable) return false;
            if (at.Blocks[Layer.Block] != null) return !at.IsLargeBlockStuck();
        }
        return false;
    }

    /// <summary>Whether a large block stands here that can't fall. Free cells below it are then filled diagonally.</summary>
    bool IsLargeBlockStuck() => IsContainsMultiBlock() && FindMultiBlockDropSlot() == null;

    // Nothing in the game calls this yet.

    /// <summary>Whether new blocks can reach this cell: a chain of cells whose blocks can fall leads here from a generator above.</summary>
    public bool CanFindDropRoot()
    {
        HashSet<SlotObject> reached = [this];
        while (reached.Count > 0 && !reached.Any(cell => cell.generator != null))
            reached = [.. from cell in reached
                          from way in dropWays
                          let above = cell.connectedSlots[way]
                          where above?.Blocks.Top?.info is { IsDropable: true }
                          select above];
        return reached.Count > 0;
    }
}
