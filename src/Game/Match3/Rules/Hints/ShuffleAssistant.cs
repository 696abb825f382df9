using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Shuffles a settled board on which no plain line can be made any more.</summary>
public sealed partial class ShuffleAssistant : Component
{
    static readonly Direction[] neighbours = [Direction.Left, Direction.Down, Direction.Right, Direction.Up];

    public float checkTime;
    public bool isShuffling;

    /// <summary>
    /// The value of <see cref="BlockStack.Changes"/> when a move was last found. While it stays the same, there is no need to
    /// search again.
    /// </summary>
    int aliveAt = -1;

    public void Initialize()
    {
        StopRoutines();
        isShuffling = false;
        Run(ShuffleRoutine());
        checkTime = Global.ShuffleDelay;
    }

    public void InitalizeEvent() => InGameManager.Instance.AddEvent(InGameManager.EventType.DeSpawn, _ => Clear());

    public void Clear()
    {
        isShuffling = false;
        checkTime = 0;
    }

    IEnumerator<Wait> ShuffleRoutine()
    {
        while (InGameManager.Instance.SwapAssistant is not { isBoardInitialized: true }) yield return Wait.NextFrame;
        while (true)
        {
            // A level that is won or lost waits for its end: no shuffle may change that.
            if (InGameManager.Instance.state == InGameManager.GameState.Play)
            {
                if (checkTime >= Global.ShuffleDelay)
                {
                    if (aliveAt != BlockStack.Changes && BoardManager.Instance.IsBoardStable() && !isShuffling) Check();
                    isShuffling = false;
                    checkTime = 0;
                }
                checkTime += Time.Delta;
            }
            yield return Wait.NextFrame;
        }
    }

    void Check()
    {
        if (IsNeedShuffle()) Run(Shuffle(checkException: true, checkMatchCase: true));
        else aliveAt = BlockStack.Changes;
    }

    public bool IsNeedShuffle()
    {
        foreach (var cell in BoardManager.Instance.slotList)
            if (IsMatchableWhenSwap(cell)) return false;
        return true;
    }

    /// <summary>
    /// Whether even extra moves wouldn't help the player: no line can be made, there is no special piece to set off, and no shuffle
    /// would help.
    /// </summary>
    public bool IsStuck() =>
        IsNeedShuffle() && !BoardManager.Instance.slotList.Exists(slot => IsShuffled(slot) && IsSpecial(slot)) && !CanShuffle(withSpecials: false);

    /// <summary>Whether a shuffle would help: three pieces of a colour can be laid so that one swap makes a line of them.</summary>
    public static bool CanShuffle(bool withSpecials)
    {
        var cells = TakenUp(withSpecials);
        return ByColour(cells).Exists(IsEnough) && HasPlaceForMove(cells);
    }

    /// <summary>Whether one swap within these cells could make a line, if the right pieces lay in them.</summary>
    internal static bool HasPlaceForMove(List<SlotObject> cells) =>
        FindLayout(cells, new Match_NormalCrush().HintablePosition(), null) != null;

    /// <summary>
    /// Whether a plain piece beside this cell would complete a line of three by moving here. A tied or covered piece can't
    /// move.
    /// </summary>
    static bool IsMatchableWhenSwap(SlotObject slot)
    {
        if (!slot.IsSwapable()) return false;
        foreach (var way in neighbours)
            if (slot.connectedSlots[way]?.Blocks[Layer.Block] is { slot: { } from } piece && from.IsSwapable()
                && slot.GetFakeMatchResultOnlyLowestPriority(piece, false) != null) return true;
        return false;
    }

    /// <summary>Finds cells for equal pieces that a single swap then turns into the shape. Null if there are none.</summary>
    /// <param name="key">If given, cells beside pieces of this colour are left out.</param>
    public static List<SlotObject>? GetHintableSlots(List<SlotObject> list, Match matchType, BlockKey? key) =>
        FindLayout(list, Util.Shuffle(matchType.HintablePosition()), key?.GetNewBlock());

    static List<SlotObject>? FindLayout(List<SlotObject> list, List<List<Int2>> layouts, Block? block)
    {
        var places = new OrderedDictionary<Int2, SlotObject>(list.Count);
        foreach (var slot in list) places[slot.index] = slot;
        foreach (var (anchor, _) in places)
            foreach (var layout in layouts)
            {
                if (!layout.TrueForAll(offset => places.ContainsKey(anchor + offset))) continue;
                if (!TakesPiece(anchor + (layout[0].X / 2, layout[0].Y / 2))) continue;
                List<SlotObject> result = [places[anchor], .. layout.Select(offset => places[anchor + offset])];
                if (block == null || !result.Exists(IsBesideEqual)) return result;
            }
        return null;

        // Whether a piece can be swapped into the gap that closes the line. Holes and empty cells don't count.
        bool TakesPiece(Int2 gap) =>
            places.ContainsKey(gap) || BoardManager.Instance.GetSlot(gap) is { } cell && cell.IsSearchable() && cell.IsSwapable();

        bool IsBesideEqual(SlotObject slot) =>
            slot.connectedSlots.Cardinals.Exists(next => next.Blocks[Layer.Block]?.info?.IsEqualBlock(block) == true);
    }
}
