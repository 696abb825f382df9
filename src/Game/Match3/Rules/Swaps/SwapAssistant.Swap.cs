using Velmorra.Engine;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>Swaps that the player makes, and those that the board makes itself.</summary>
public sealed partial class SwapAssistant
{
    /// <summary>
    /// Makes the player's swap. It counts if it makes a match or a combination, or moves a special piece. Otherwise the
    /// pieces go back.
    /// </summary>
    public IEnumerator<Wait> Swap(SlotObject slotA, SlotObject slotB)
    {
        if (!IsSwapable(slotA, slotB))
        {
            if (AreNeighbours(slotA, slotB)) slotA.Blocks[Layer.Block]?.ShowNonSwapAbleAnimation(DirectionOf(slotA, slotB));
            yield break;
        }
        var swapInfo = Begin(slotA, slotB);
        if (swapInfo.mixType != null)
        {
            Tell(swapInfo, true);
            yield break;
        }
        Audio.Play("block_swipe");
        yield return Run(SwapAnimationRoutine(slotA, slotB, swapInfo.blocksA, swapInfo.blocksB, waitEndAnimation: false));

        FindMatches(swapInfo);
        bool success = swapInfo.IsSwapSuccess();
        if (success)
        {
            HoldMatch(swapInfo.matchA, slotA);
            HoldMatch(swapInfo.matchB, slotB);
            SpreadMovedPaint(swapInfo);
        }
        yield return Wait.Seconds(Global.SwapDuration);

        if (success) Finish(swapInfo);
        else yield return Run(SwapBack(swapInfo));
    }

    /// <summary>
    /// Begins a swap: starts the combination if the two pieces make one, and otherwise locks both cells for the exchange.
    /// </summary>
    static SwapInfo Begin(SlotObject slotA, SlotObject slotB)
    {
        slotA.Blocks[Layer.Block]?.StopNonSwapAbleAnimation();
        slotB.Blocks[Layer.Block]?.StopNonSwapAbleAnimation();
        var info = new SwapInfo(slotA, slotB);
        if (info.mixType is { } mix)
        {
            mix.Initialize(slotB, info, 0);
            return info;
        }
        SetStates(slotA, slotB, SlotObject.SlotState.Transform);
        SetStates(info, Transform, true);
        return info;
    }

    /// <summary>Finds what the swapped pieces match. Only cells at rest can match, so their locks are lifted for a moment.</summary>
    static void FindMatches(SwapInfo info)
    {
        SetStates(info.slotA, info.slotB!, SlotObject.SlotState.Normal);
        SetStates(info, Normal, false);
        info.GetMatch();
        SetStates(info.slotA, info.slotB!, SlotObject.SlotState.Transform);
        SetStates(info, Transform, false);
    }

    static void HoldMatch(Match.Result? match, SlotObject slot)
    {
        if (match == null || slot.IsCrushableOnUserInput()) return;
        foreach (var block in match.targetBlocks) block.SetState(Transform, isEventInvoke: false);
    }

    /// <summary>
    /// Carries paint along with a piece that left a painted cell, if it matched or is special. Pieces that matched come first.
    /// </summary>
    static void SpreadMovedPaint(SwapInfo info)
    {
        Follow(info.slotA, info.slotB!, info.matchA != null, special: false);
        Follow(info.slotB!, info.slotA, info.matchB != null, special: false);
        Follow(info.slotA, info.slotB!, info.matchA != null, special: true);
        Follow(info.slotB!, info.slotA, info.matchB != null, special: true);

        static void Follow(SlotObject to, SlotObject from, bool matched, bool special)
        {
            if (matched == special || to.IsCrushableOnUserInput() != special || !from.ExistSpread() || to.ExistSpread()) return;
            BoardManager.Instance.Run(to.info.Spread(new(null, from.AnySpreadBlock())));
        }
    }

    /// <summary>Completes a valid swap. The move is spent before anything is crushed.</summary>
    static void Finish(SwapInfo info)
    {
        SetStates(info.slotA, info.slotB!, SlotObject.SlotState.Normal);
        SetStates(info, Normal, true);
        Tell(info, true);
        CarryOut(info.matchA, info.slotA, true);
        CarryOut(info.matchB, info.slotB!, true);
        FireMoved(info.matchA, info.slotA, info.slotB!);
        FireMoved(info.matchB, info.slotB!, info.slotA);
        if (info.matchA == null) MatchAgain(info.slotA);
        if (info.matchB == null) MatchAgain(info.slotB!);

        static void FireMoved(Match.Result? match, SlotObject slot, SlotObject other)
        {
            if (match == null && slot.IsCrushableOnUserInput())
                slot.info.OnCrush(new(null, other.AnySpreadBlock() ?? slot.AnySpreadBlock(), userCrush: true));
        }
    }

    static void CarryOut(Match.Result? match, SlotObject slot, bool isUserInput)
    {
        if (match == null || slot.IsCrushableOnUserInput()) return;
        InGameManager.Instance.MatchAssistant?.MatchSlotAndRest(match, slot, isUserInput);
    }

    IEnumerator<Wait> SwapBack(SwapInfo info)
    {
        Audio.Play("block_mismatch");
        yield return BoardManager.Instance.Run(SwapAnimationRoutine(info.slotA, info.slotB!, info.blocksB, info.blocksA, waitEndAnimation: true));
        SetStates(info, Normal, false);
        SetStates(info.slotA, info.slotB!, SlotObject.SlotState.Normal);
        Tell(info, false);
        MatchAgain(info.slotA);
        MatchAgain(info.slotB!);
    }

    /// <summary>
    /// Checks a cell for a match again. While it was locked, pieces that landed or were swapped beside it could not match with
    /// it.
    /// </summary>
    static void MatchAgain(SlotObject slot) => CarryOut(slot.GetMatchResult(stableCheck: true), slot, false);

    /// <summary>A swap that the board itself makes: no move is spent and it never goes back.</summary>
    public IEnumerator<Wait> SwapByForce(SlotObject slotA, SlotObject slotB)
    {
        if (!IsSwapable(slotA, slotB)) yield break;
        var info = Begin(slotA, slotB);
        if (info.mixType != null) yield break;
        yield return BoardManager.Instance.Run(SwapAnimationRoutine(slotA, slotB, info.blocksA, info.blocksB, waitEndAnimation: true));
        info.GetMatch();
        SetStates(slotA, slotB, SlotObject.SlotState.Normal);
        SetStates(info, Normal, true);
        CarryOut(info.matchA, slotA, false);
        CarryOut(info.matchB, slotB, false);
        if (info.matchA == null && slotA.IsCrushableOnUserInput()) slotA.info.OnCrush(new(null));
        if (info.matchB == null && slotB.IsCrushableOnUserInput()) slotB.info.OnCrush(new(null));
    }

    static void Tell(SwapInfo info, bool isSuccess) =>
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.Swap, new(isSuccess: isSuccess, swapInfo: info));
}
