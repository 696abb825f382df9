namespace Module_3Match;

public abstract partial class Match
{
    /// <summary>A match that was found: which blocks it takes, and what becomes of them.</summary>
    public sealed class Result
    {
        public MatchType type;
        public string? blockID, blockParam;

        /// <summary>The rank of the shape, 0 being the best; 1000 for a combination, which has no shape.</summary>
        public readonly int priority = 1000;

        /// <summary>
        /// The cell where the special piece should appear. Null for the cell in which the match was found, and if the match makes
        /// no special piece.
        /// </summary>
        public SlotObject? pivotSlot;
        public List<BlockObject> nonMatched = [];
        public List<SlotObject> targetSlots = [];
        public List<BlockObject> targetBlocks = [];

        public Result() { }

        public Result(Match match) => priority = MatchPriortyData.GetMatchPriority(match);
    }
}
