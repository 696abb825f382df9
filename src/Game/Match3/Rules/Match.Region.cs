using Velmorra.Engine;

namespace Module_3Match;

public abstract partial class Match
{
    /// <summary>The region of pieces equal to one block, grown from a pivot cell.</summary>
    public sealed class ContinuousInfo
    {
        /// <summary>In the order in which the growth took them, the pivot first.</summary>
        public readonly OrderedSet<Int2> pivots = [];
        readonly Dictionary<int, List<Int2>> horizontalCash = [], verticalCash = [];
        public List<SlotObject> slots = [];
        public readonly Int2 pivot;

        /// <summary>In a trial swap, the cell from which the piece would come.</summary>
        public readonly Int2? fakeSwapPivot;
        public readonly Block origin;

        public ContinuousInfo(Int2 pivot, Block block, Int2? fakeSwapPivot)
        {
            this.pivot = pivot;
            this.fakeSwapPivot = fakeSwapPivot;
            origin = block;
            pivots.Add(pivot);
        }

        /// <summary>The run through a cell. One answer is kept for each row and column: the first that was asked for.</summary>
        public List<Int2> GetContinuousPivots(Int2 pivot, DirectionVector dir)
        {
            var (cash, line) = dir == DirectionVector.Vertical ? (verticalCash, pivot.X) : (horizontalCash, pivot.Y);
            if (!cash.TryGetValue(line, out var run)) cash[line] = run = Match.GetContinuousPivots(pivot, pivots, dir, true);
            return run;
        }
    }

    /// <summary>A match that was found: which blocks it takes, and what becomes of them.</summary>
    public sealed class Result
    {
        public MatchType type;
        public string? blockID, blockParam;

        /// <summary>The rank of the shape; 1000 for a move without one.</summary>
        public readonly int priority = 1000;

        /// <summary>Where the special piece appears, when the shape fixes it.</summary>
        public SlotObject? pivotSlot;
        public List<BlockObject> nonMatched = [];
        public List<SlotObject> targetSlots = [];
        public List<BlockObject> targetBlocks = [];

        public Result() { }

        public Result(Match match) => priority = MatchPriortyData.GetMatchPriority(match);
    }
}

/// <summary>The shapes in the order in which they are asked: the first that answers is the match.</summary>
public static class MatchPriortyData
{
    public static readonly List<Match> List = [new Match_5x1(), new Match_3x3(), new Match_4x1(), new Match_2x2(), new Match_NormalCrush()];

    public static int GetMatchPriority(Match match)
    {
        int index = List.FindIndex(other => other.MatchID == match.MatchID);
        return index < 0 ? List.Count : index;
    }
}
