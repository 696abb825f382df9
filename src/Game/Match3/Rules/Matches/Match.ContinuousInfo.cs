using Velmorra.Engine;

namespace Module_3Match;

public abstract partial class Match
{
    /// <summary>A region of neighbouring pieces of one colour, found from a pivot cell outwards.</summary>
    public sealed class ContinuousInfo
    {
        /// <summary>The places of the region in the order in which they were found, the pivot first.</summary>
        public readonly OrderedSet<Int2> pivots = [];
        readonly Dictionary<int, List<Int2>> horizontalCash = [], verticalCash = [];
        public List<SlotObject> slots = [];
        public readonly Int2 pivot;

        /// <summary>
        /// The cell from which the piece at the pivot would come, if this is a trial swap. Null if the piece is already there.
        /// </summary>
        public readonly Int2? fakeSwapPivot;
        public readonly Block origin;

        public ContinuousInfo(Int2 pivot, Block block, Int2? fakeSwapPivot)
        {
            this.pivot = pivot;
            this.fakeSwapPivot = fakeSwapPivot;
            origin = block;
            pivots.Add(pivot);
        }

        /// <summary>
        /// The unbroken line of the region through a cell. The first result in each row or column is cached, and returned for all
        /// other cells there.
        /// </summary>
        public List<Int2> GetContinuousPivots(Int2 pivot, DirectionVector dir)
        {
            var (cache, line) = dir == DirectionVector.Vertical ? (verticalCash, pivot.X) : (horizontalCash, pivot.Y);
            if (!cache.TryGetValue(line, out var run)) cache[line] = run = Match.GetContinuousPivots(pivot, pivots, dir, true);
            return run;
        }
    }
}
