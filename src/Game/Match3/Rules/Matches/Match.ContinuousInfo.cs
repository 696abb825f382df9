using Velmorra.Engine;

namespace Module_3Match;

public abstract partial class Match
{
    /// <summary>
    /// A region of equal pieces that lie side by side, around the cell where the search began (the pivot). Each kind of
    /// <see cref="Match"/> looks for its shape within such a region.
    /// </summary>
    public sealed class ContinuousInfo
    {
        /// <summary>The places of all cells of the region, in the order in which they were found: the pivot first.</summary>
        public readonly OrderedSet<Int2> pivots = [];
        readonly Dictionary<int, List<Int2>> horizontalCash = [], verticalCash = [];

        /// <summary>The cells at these places, in the same order.</summary>
        public List<SlotObject> slots = [];
        public readonly Int2 pivot;

        /// <summary>
        /// Set to find out what a move would match: the cell from which the piece would come to the pivot. Null if the piece is
        /// already there.
        /// </summary>
        public readonly Int2? fakeSwapPivot;

        /// <summary>The piece that all others equal. In a trial move it isn't at the pivot yet.</summary>
        public readonly Block origin;

        public ContinuousInfo(Int2 pivot, Block block, Int2? fakeSwapPivot)
        {
            this.pivot = pivot;
            this.fakeSwapPivot = fakeSwapPivot;
            origin = block;
            pivots.Add(pivot);
        }

        /// <summary>
        /// The unbroken line of the region through a cell. If a row or column has two such lines with a gap between them, all its
        /// cells get the line that was asked for first.
        /// </summary>
        public List<Int2> GetContinuousPivots(Int2 pivot, DirectionVector dir)
        {
            var (cache, line) = dir == DirectionVector.Vertical ? (verticalCash, pivot.X) : (horizontalCash, pivot.Y);
            if (!cache.TryGetValue(line, out var run)) cache[line] = run = Match.GetContinuousPivots(pivot, pivots, dir, true);
            return run;
        }
    }
}
