using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Finds regions of equal pieces, carries out matches, and checks again whatever comes to rest.</summary>
public sealed partial class MatchAssistant : Component
{
    /// <summary>
    /// Finds the region of pieces equal to a block, from the pivot cell outwards. The pivot always belongs to it, whatever
    /// stands there.
    /// </summary>
    public static Match.ContinuousInfo? GetContinuousSlotInfo(Int2 pivot, Block block, Int2? fakeSwapPivot, bool stableCheck, bool searchableCheck)
    {
        var info = new Match.ContinuousInfo(pivot, block, fakeSwapPivot);
        if (BoardManager.Instance.GetSlot(pivot) is not { } start) return null;
        var queue = new Queue<SlotObject>();
        var visited = new HashSet<SlotObject>();
        Add(start, Direction.Down, Direction.Left, Direction.Right, Direction.Up);
        while (queue.TryDequeue(out var cell))
        {
            if (!visited.Add(cell) || !Belongs(cell)) continue;
            info.pivots.Add(cell.index);
            Add(cell, Direction.Up, Direction.Down, Direction.Left, Direction.Right);
        }
        foreach (var place in info.pivots) info.slots.Add(BoardManager.Instance.GetSlot(place)!);
        return info;

        void Add(SlotObject from, params ReadOnlySpan<Direction> ways)
        {
            foreach (var way in ways)
                if (from.connectedSlots[way] is { } next) queue.Enqueue(next);
        }

        bool Belongs(SlotObject cell)
        {
            // The cheapest test first: most neighbours are of another colour.
            if (cell.Blocks[block.Layer] is not { info: { level: not 0 } other } piece || !block.IsEqualBlock(other)) return false;
            if (piece.State == BlockObject.BlockState.Drop || cell.index == fakeSwapPivot) return false;
            return (!searchableCheck || cell.IsSearchable()) && (!stableCheck || cell.IsStable());
        }
    }

    /// <summary>The paint on any of the cells, null if none is painted. A match carries it to all its cells.</summary>
    static Block? GetSpreadBlock(List<SlotObject> slots)
    {
        foreach (var slot in slots)
            if (slot.AnySpreadBlock() is { } spread) return spread;
        return null;
    }
}
