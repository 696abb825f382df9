using Velmorra.Engine;

namespace Module_3Match;

public enum MatchType { Crush, Merge }

/// <summary>A shape that equal pieces can form.</summary>
public abstract partial class Match
{
    public abstract string MatchID { get; }

    /// <summary>The match that the region makes in this shape; null if the shape isn't in it.</summary>
    public abstract Result? GetResult(ContinuousInfo info, bool stableCheck);

    public static List<Int2> GetContinuousPivots(Int2 pivot, OrderedSet<Int2> pivots, Direction dir, int count)
    {
        var run = new List<Int2>();
        if (dir == Direction.None) return run;
        var step = Directions.DirectionToVector2Int(dir);
        for (var at = pivot + step; pivots.Contains(at) && (count == -1 || run.Count < count); at += step) run.Add(at);
        return run;
    }

    /// <summary>
    /// The unbroken line of places through a cell: the cell itself if <paramref name="containsPivot"/> is true, then one side,
    /// nearest first, then the other.
    /// </summary>
    public static List<Int2> GetContinuousPivots(Int2 pivot, OrderedSet<Int2> pivots, DirectionVector dir, bool containsPivot)
    {
        List<Int2> run = containsPivot ? [pivot] : [];
        foreach (var way in Directions.GetDirectionsInVector(dir)) run.AddRange(GetContinuousPivots(pivot, pivots, way, -1));
        return run;
    }

    /// <summary>The top blocks of cells. A rope over a matched piece takes the hit instead of the piece.</summary>
    public static List<BlockObject> BlocksFromSlots(List<SlotObject> slots)
    {
        var blocks = new List<BlockObject>(slots.Count);
        foreach (var slot in slots)
            if (slot.Blocks.Top is { } top) blocks.Add(top);
        return blocks;
    }

    protected static List<SlotObject> Cells(List<Int2> places) => places.ConvertAll(place => BoardManager.Instance.GetSlot(place)!);

    /// <summary>
    /// Makes the result of a match. With a block id the pieces merge into that special piece; without one they are crushed.
    /// </summary>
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
    /// The ways to lay equal pieces so that one swap completes the shape. Each way lists the offsets from the first piece to the
    /// others. So far only those of the plain line are used, to make sure that a new or shuffled board has a move.
    /// </summary>
    public abstract List<List<Int2>> HintablePosition();

    /// <summary>
    /// Makes the layouts from which one move completes the shape: the piece for (0, 0) still lies in a neighbouring cell. There is
    /// one layout for each free neighbour, in each quarter turn.
    /// </summary>
    /// <param name="turns">How many quarter turns of the shape are wanted.</param>
    /// <param name="rest">The places of the shape's other pieces.</param>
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
