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
}
