using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>
/// How a shuffle works: it takes the pieces out of their cells, lays them anew so that a move is possible, and flies them
/// there.
/// </summary>
public sealed partial class ShuffleAssistant
{
    /// <summary>After this many passes, the remaining pieces are placed even where they make a line.</summary>
    const int MostPasses = 60;

    /// <summary>
    /// Shuffles the board if it is at rest. If no order would allow a move, the level is lost, unless special pieces have been left
    /// in place.
    /// </summary>
    /// <param name="checkException">
    /// Whether special pieces stay where they are. True for the automatic shuffle, which does nothing if two of them can be swapped
    /// with each other.
    /// </param>
    /// <param name="checkMatchCase">Whether the new order must not contain a line. The booster allows lines, which then match.</param>
    public IEnumerator<Wait> Shuffle(bool checkException, bool checkMatchCase)
    {
        var board = BoardManager.Instance;
        if (isShuffling || board.workingActivates.Count > 0 || !board.IsBoardStable()) yield break;
        var specials = checkException ? board.slotList.FindAll(slot => IsShuffled(slot) && IsSpecial(slot)) : [];
        if (specials.Exists(slot => slot.connectedSlots.Cardinals.Exists(specials.Contains)))
        {
            Clear();
            yield break;
        }
        var originSlots = TakenUp(withSpecials: !checkException);
        foreach (var slot in originSlots) slot.SetState(SlotObject.SlotState.Transform);
        var pieces = originSlots.ConvertAll(slot => slot.Blocks[Layer.Block]!);
        var groups = ByColour(originSlots);
        if (ChooseSureMove(originSlots, groups) is not var (open, layout, picked))
        {
            foreach (var slot in originSlots) slot.SetState(SlotObject.SlotState.Normal);
            if (specials.Count > 0) Clear();
            else InGameManager.Instance.SetState(InGameManager.GameState.Fail);
            yield break;
        }

        isShuffling = true;
        board.isInputLock = true;
        foreach (var group in groups) TakeUp(group);
        for (int i = 0; i < layout.Count; i++) layout[i].SetBlock(picked[i]);
        var sure = picked.Take(layout.Count);
        yield return Run(LayDown([.. originSlots.Except(layout)], [.. open.Except(layout)],
            [.. pieces.Except(sure)], [.. groups.SelectMany(group => group).Except(sure)], checkMatchCase));

        foreach (var group in groups)
            foreach (var block in group) Fly(block);
        yield return Wait.Seconds(1.5f);
        foreach (var group in groups) Release(group);
        // Landed pieces have unlocked their cells. If a piece disappeared during its flight, its cell is unlocked here.
        foreach (var slot in originSlots.Except(pieces.Select(piece => piece.slot!))) slot.SetState(SlotObject.SlotState.Normal);
        if (!checkMatchCase)
            foreach (var slot in board.slotList)
                if (slot.Blocks[Layer.Block] is { } block) InGameManager.Instance.MatchAssistant?.MatchBlock(block, 0, isUpBlockCheckOn: true);
        board.isInputLock = false;
        InGameManager.Instance.HintAssistant?.Clear();
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.Shuffle, new());
        Clear();
    }

    static List<SlotObject> TakenUp(bool withSpecials) =>
        BoardManager.Instance.slotList.FindAll(slot => IsShuffled(slot) && (withSpecials || !IsSpecial(slot)));

    static List<List<BlockObject>> ByColour(List<SlotObject> cells) =>
        [.. cells.Select(slot => slot.Blocks[Layer.Block]!).GroupBy(block => block.info!.Parameter).Select(group => group.ToList())];

    /// <summary>
    /// Prepares the one move that will surely be possible after the shuffle. Returns all cells in random order, the cells where the
    /// pieces for this move go, and the pieces of the colour chosen for it. Null if no such move can be laid.
    /// </summary>
    static (List<SlotObject> Open, List<SlotObject> Layout, List<BlockObject> Colour)? ChooseSureMove(
        List<SlotObject> cells, List<List<BlockObject>> groups)
    {
        if (Util.Shuffle(groups).Find(IsEnough) is not { } colour) return null;
        var open = Util.Shuffle(cells);
        return GetHintableSlots(open, new Match_NormalCrush(), null) is { } layout ? (open, layout, colour) : null;
    }

    static bool IsEnough(List<BlockObject> colour) => colour.Count > 2;

    static bool IsShuffled(SlotObject slot) =>
        slot.IsSearchable() && slot.Blocks[Layer.Block]?.info?.IsCommonBlock == true && slot.Blocks.Top!.info!.IsDropable;

    static bool IsSpecial(SlotObject slot) => slot.Blocks[Layer.Block]!.info is SpecialBlock;

    static void TakeUp(List<BlockObject> group)
    {
        foreach (var block in group) block.SetState(Transform);
        foreach (var block in group) TakeOut(block);
    }

    static void TakeOut(BlockObject block)
    {
        block.slot?.RemoveBlock(block);
        block.slot = null;
    }

    /// <summary>
    /// Puts the pieces into the open cells, with one pass in each frame. If a pass places nothing, the work starts over with all
    /// cells and pieces. A piece that was already placed keeps its cell until it is placed again.
    /// </summary>
    IEnumerator<Wait> LayDown(List<SlotObject> cells, List<SlotObject> open, List<BlockObject> left, List<BlockObject> all, bool checkMatchCase)
    {
        bool placed = true;
        for (int pass = 0; open.Count > 0 && left.Count > 0; pass++)
        {
            left = Util.Shuffle(left);
            placed |= PlacePass(open, left, checkMatchCase && pass < MostPasses);
            if (!placed)
            {
                open = Util.Shuffle(cells);
                left = [.. left.Union(all)];
            }
            placed = false;
            yield return Wait.NextFrame;
        }
        yield return Wait.NextFrame;
    }

    static bool PlacePass(List<SlotObject> open, List<BlockObject> left, bool avoidLines)
    {
        bool placed = false;
        for (int i = 0; i < left.Count && open.Count > 0;)
        {
            var (cell, block) = (open[0], left[i]);
            cell.SetBlock(block);
            if (avoidLines && cell.GetMatchResult(stableCheck: false) != null)
            {
                TakeOut(block);
                i++;
                continue;
            }
            open.RemoveAt(0);
            left.RemoveAt(i);
            placed = true;
            i = 0;
        }
        return placed;
    }

    /// <summary>Flies a block to its new cell. It backs off first, flies a little too far, and settles.</summary>
    static void Fly(BlockObject block)
    {
        if (block.slot == null) return;
        block.StopHintMovementAnimation();
        block.StopHintGlowAnimation();
        var from = block.Object.Position;
        var way = new Vector2(-from.X, -from.Y);
        var d = new Vector3(way == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(way), 0);
        new Sequence()
            .Append(block.Object.MoveTo(from - 10 * d, 0.1f).With(Ease.OutSine))
            .Append(block.Object.MoveTo(5 * d, 0.65f).With(Ease.InOutSine))
            .Append(block.Object.MoveTo(Vector3.Zero, 0.1f).With(Ease.InSine));
    }

    static void Release(List<BlockObject> group)
    {
        foreach (var block in group) block.SetState(Normal);
        foreach (var block in group)
            if (block.Object.IsRunning) block.slot?.SetState(SlotObject.SlotState.Normal);
    }
}
