/*
 * Holds what is recorded of one scripted game and turns it into a comma-separated row. Close
 * copies the outcome, the remaining goals and the blocks still in change from the level and the
 * board, so it has to run while both still show the game's end. Row reads only the stored fields.
 * Of these, Close leaves the level's number and the initial values alone, so they have to be set
 * separately.
 */
using Velmorra.Engine;

namespace Module_3Match;

public sealed partial class AITesterMonitor
{
    /// <summary>The record of one game by a scripted player.</summary>
    public sealed class Data
    {
        public enum State { Playing, Clear, Fail }

        public sealed record Mission(BlockKey key, int count);

        public sealed record Block(BlockKey key, Int2 slot)
        {
            public override string ToString() => $"{slot}-{key}";
        }

        public AITesterManager.AIType aiType;
        public State state;
        public int mapId, initMove, totalMove, remainMove, initCCW, remainCCW, userMergedCount, natureMergedCount;
        public float playSec;
        public List<Mission> remainMission = [];
        public SwapInfo? lastSwap;
        public string lastMove = "";

        /// <summary>The cells and the blocks that were still changing into something else when the game ended.</summary>
        public List<Int2> transformSlots = [];
        public List<Block> transformBlocks = [];

        public void Close(InGameManager level)
        {
            // A game closed before the level reaches Stop keeps its earlier state, which is
            // Playing unless something else has set it.
            if (level.state == InGameManager.GameState.Stop) state = level.isSuccess ? State.Clear : State.Fail;
            (totalMove, remainMove, remainCCW) = (level.move.Total, level.move.count, level.GetRemainMissionCost(0));
            var board = BoardManager.Instance;
            transformSlots = [.. board.slotList.Where(cell => cell.State == SlotObject.SlotState.Transform).Select(cell => cell.index)];
            // Blocks without info are dropped first, as the key is made from it. A block without a
            // cell is listed at the default index.
            transformBlocks = [.. board.blocks.Values.SelectMany(kind => kind)
                .Where(block => block is { State: BlockObject.BlockState.Transform, info: not null })
                .Select(block => new Block(new(block.info!), block.slot?.index ?? default))];
            remainMission = [.. level.missions.Select(mission => new Mission(new(mission.block), mission.count))];
            // The counts are added to the fields, so closing the same record twice would count the
            // merges twice.
            for (int special = 1; special <= 5; special++)
            {
                userMergedCount += level.EventVarAssistant!.GetEventVar($"user_create_sblock_{special}");
                natureMergedCount += level.EventVarAssistant.GetEventVar($"nature_create_sblock_{special}");
            }
        }

        /// <summary>
        /// The titles must keep the order of the values in Row.
        /// </summary>
        public const string Titles = "Gid,C/F,InitMove,RemainMove,InitCCW,RemainCCW,UserMergeCount,NatureMergeCount";

        /// <summary>
        /// Every state but Clear is written as F, even Playing.
        /// </summary>
        public string Row() =>
            string.Join(',', mapId, state == State.Clear ? "C" : "F", initMove, remainMove, initCCW, remainCCW, userMergedCount, natureMergedCount);
    }
}
