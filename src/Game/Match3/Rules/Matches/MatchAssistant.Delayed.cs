using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Checks every piece for a match a moment after it has come to rest. This is how cascades go on.</summary>
public sealed partial class MatchAssistant
{
    /// <summary>The cells whose match check is still to come. While there are any, the board is not stable.</summary>
    public readonly HashSet<Int2> delayMatchSlot = [];

    int cascadeStep;
    int lastMove = -1;

    public void MatchBlock(BlockObject block, float delay, bool isUpBlockCheckOn)
    {
        if (block is { info.IsCommonBlock: true, State: BlockObject.BlockState.Normal, slot.State: SlotObject.SlotState.Normal })
            InGameManager.Instance.Run(DelayMatchRoutine(block, delay, isUpBlockCheckOn));
    }

    IEnumerator<Wait> DelayMatchRoutine(BlockObject block, float delay, bool isUpBlockCheckOn)
    {
        var (origin, piece) = (block.slot!, block.info!);
        delayMatchSlot.Add(origin.index);
        try
        {
            yield return Wait.Seconds(delay);
            if (!block.IsMatchableWhenEndDrop(isUpBlockCheckOn))
            {
                yield return Wait.Seconds(delay);
                // An equal piece lies above, and its check is still to come: it will find the match of both.
                if (IsCheckDueAbove(origin, piece) && !block.IsMatchableWhenEndDrop(isUpBlockCheckOn)) yield break;
            }
            if (block.slot != origin || !piece.IsOnBoard || piece.level == 0)
            {
                CheckBelow(origin);
                yield break;
            }
            // A piece that is being swapped is checked by the swap.
            if (origin.State != SlotObject.SlotState.Normal || block.State != BlockObject.BlockState.Normal) yield break;
            if (origin.GetMatchResult(stableCheck: true) is not { } result) yield break;
            MatchSlotAndRest(result, origin, false);
        }
        finally
        {
            delayMatchSlot.Remove(origin.index);
        }
    }

    bool IsCheckDueAbove(SlotObject origin, Block piece) => origin.connectedSlots[Direction.Up] is { } above
        && delayMatchSlot.Contains(above.index) && piece.IsEqualBlock(above.Blocks[Layer.Block]?.info);

    /// <summary>
    /// Starts a match check for the piece below a cell. That piece may have left its check to the piece above, which is gone now.
    /// </summary>
    void CheckBelow(SlotObject origin)
    {
        if (origin.connectedSlots[Direction.Down] is { } under && !delayMatchSlot.Contains(under.index) && under.Blocks[Layer.Block] is { } left)
            MatchBlock(left, Global.MatchDelay, isUpBlockCheckOn: true);
    }

    /// <summary>
    /// Carries out a match, and then checks the pieces of its colour that it left over: they may form a line of their own.
    /// </summary>
    public void MatchSlotAndRest(Match.Result match, SlotObject pivot, bool isUserInput)
    {
        MatchSlot(match, pivot, isUserInput);
        RetryNonMatchedBlocks(match.nonMatched);
    }

    public void RetryNonMatchedBlocks(List<BlockObject> nonMatched)
    {
        foreach (var block in nonMatched) MatchBlock(block, Global.MergeDelay, isUpBlockCheckOn: true);
    }

    /// <summary>Counts the lines that the present move has crushed so far. Each one sounds a step higher than the last.</summary>
    int CascadeStep()
    {
        int moves = InGameManager.Instance.move.Total;
        if (moves != lastMove) cascadeStep = 0;
        lastMove = moves;
        return cascadeStep++;
    }
}
