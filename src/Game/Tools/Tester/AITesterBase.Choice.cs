using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Chooses the move that should hit the most blocks of value for the goals.</summary>
public abstract partial class AITesterBase
{
    static readonly Direction[] ways = Directions.Cardinal;

    /// <summary>The board as it stands in this frame: what is worth a hit, and the special pieces that could be used.</summary>
    public sealed class BoardState
    {
        public readonly Dictionary<Int2, BlockObject> weightfulData = [];
        public readonly List<BlockObject> specialBlocks = [.. BoardManager.Instance.GetSpecialBlocks().Where(special => special.slot?.IsSearchable() == true)];

        public BoardState()
        {
            Level.TargetAssistant!.InitializeWithFrame(Time.Frame);
            foreach (var cell in BoardManager.Instance.slotList)
                for (int layer = 0; layer < Global.MaxLayerCount; layer++)
                {
                    if (cell.Blocks[layer] is not { targetWeight: > 0 } block) continue;
                    weightfulData.Add(cell.index, block);
                    break;
                }
        }

        public BlockObject? this[int x, int y] => weightfulData.GetValueOrDefault((x, y));
    }

    /// <summary>Rates all moves and keeps the best, or none if no move is worth anything. Of equal ones the first counts.</summary>
    sealed class PotentialHintList
    {
        public PotentialHint? valuableHint { get; private set; }

        public PotentialHintList(HintList found, BoardState state)
        {
            foreach (var special in state.specialBlocks)
            {
                var cell = special.slot!;
                Consider(new(cell, cell, state));
                foreach (var way in ways)
                    if (cell.connectedSlots[way] is { } beside && Level.SwapAssistant!.IsSwapable(cell, beside)) Consider(new(cell, beside, state));
            }
            foreach (var hint in found.hints) Consider(new(hint, state));
        }

        void Consider(PotentialHint hint)
        {
            if (hint.potential > (valuableHint?.potential ?? 0)) valuableHint = hint;
        }
    }

    /// <summary>
    /// The two cells of the best move; for a tap both are the same. If no move is worth anything, one of the game's
    /// hints. Null if there is none.
    /// </summary>
    public static (SlotObject? From, SlotObject? To) GetValuableSlots()
    {
        var state = new BoardState();
        var found = Level.HintAssistant!.GetHintList();
        Hint? chosen = new PotentialHintList(found, state).valuableHint;
        if (chosen == null && found.hints.Count > 0) chosen = found.hints[KTRandom.GetGlobalRandomValue(GlobalRandomType.AutoTest, 0, found.hints.Count)];
        return (chosen?.fromSlot, chosen?.toSlot);
    }
}
