using Velmorra.Engine;

namespace Module_3Match;

public enum MatchType { Crush, Merge }

/// <summary>A shape that equal pieces can form.</summary>
public abstract partial class Match
{
    public abstract string MatchID { get; }

    /// <summary>What the region makes, if it holds this shape.</summary>
    public abstract Result? GetResult(ContinuousInfo info, bool stableCheck);

    public static List<Int2> GetContinuousPivots(Int2 pivot, OrderedSet<Int2> pivots, Direction dir, int count)
    {
        var run = new List<Int2>();
        if (dir == Direction.None) return run;
        var step = Directions.DirectionToVector2Int(dir);
        for (var at = pivot + step; pivots.Contains(at) && (count == -1 || run.Count < count); at += step) run.Add(at);
        return run;
    }

    /// <summary>The run through a cell: the cell, then one way nearest first, then the other.</summary>
    public static List<Int2> GetContinuousPivots(Int2 pivot, OrderedSet<Int2> pivots, DirectionVector dir, bool containsPivot)
    {
        List<Int2> run = containsPivot ? [pivot] : [];
        foreach (var way in Directions.GetDirectionsInVector(dir)) run.AddRange(GetContinuousPivots(pivot, pivots, way, -1));
        return run;
    }

    /// <summary>The top blocks of cells: a cover over a matched piece takes the hit instead of it.</summary>
    public static List<BlockObject> BlocksFromSlots(List<SlotObject> slots)
    {
        var blocks = new List<BlockObject>(slots.Count);
        foreach (var slot in slots)
            if (slot.Blocks.Top is { } top) blocks.Add(top);
        return blocks;
    }

    protected static List<SlotObject> Cells(List<Int2> places) => places.ConvertAll(place => BoardManager.Instance.GetSlot(place)!);

    /// <summary>A finished result: what the shape takes, and what it leaves of the region.</summary>
    protected Result Make(ContinuousInfo info, List<SlotObject> targets,
        SlotObject? pivotSlot = null, string? blockID = null, string? blockParam = null) =>
        new(this)
        {
            type = blockID == null ? MatchType.Crush : MatchType.Merge,
            blockID = blockID,
            blockParam = blockParam,
            pivotSlot = pivotSlot,
            targetSlots = targets,
            targetBlocks = BlocksFromSlots(targets),
            nonMatched = BlocksFromSlots(info.slots.FindAll(slot => !targets.Contains(slot))),
        };

    /// <summary>
    /// Layouts from which one swap completes the shape, as offsets from an anchor cell. So far only those of the plain line are laid, by the
    /// shuffle of a dead board.
    /// </summary>
    public abstract List<List<Int2>> HintablePosition();

    /// <summary>
    /// A shape that lacks its piece at (0, 0), which lies beside the gap: from each side that is free, in so many quarter turns.
    /// </summary>
    protected static IEnumerable<List<Int2>> OneMoveLayouts(int turns, params Int2[] rest)
    {
        for (int turn = 0; turn < turns; turn++)
        {
            foreach (var side in Directions.Cardinal.Select(Directions.DirectionToVector2Int).Except(rest))
                yield return [.. rest.Skip(1).Append(side).Select(cell => cell - rest[0])];
            rest = Array.ConvertAll(rest, cell => new Int2(-cell.Y, cell.X));
        }
    }
}
