using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>Exchanges two neighbouring cells: for the player, for obstacles that move, and as a trial for hints.</summary>
public sealed partial class SwapAssistant : Component
{
    /// <summary>Whether the board has appeared. Before that, nothing can be swapped.</summary>
    public bool isBoardInitialized;

    public bool IsSwapable(SlotObject? slotA, SlotObject? slotB)
    {
        if (!isBoardInitialized || slotA == null || slotB == null) return false;
        if (InGameManager.Instance.state != InGameManager.GameState.Play || BoardManager.Instance.isInputLock) return false;
        return AreNeighbours(slotA, slotB) && slotA.IsSwapable() && slotB.IsSwapable() && slotA.IsStable() && slotB.IsStable();
    }

    static bool AreNeighbours(SlotObject a, SlotObject b) =>
        Math.Abs(b.index.X - a.index.X) + Math.Abs(b.index.Y - a.index.Y) == 1;

    static Direction DirectionOf(SlotObject from, SlotObject to) => Directions.Vector2IntToDirection(to.index - from.index);

    public static bool IsSameNormalBlock(SlotObject slotA, SlotObject slotB) =>
        slotA.Blocks[Layer.Block]?.info is { } a && slotB.Blocks[Layer.Block]?.info is { } b && a.IsEqualBlock(b);

    /// <summary>What a swap of two cells would make; null if it would not be a valid move. Nothing on the board changes.</summary>
    public SwapInfo? GetSwapInfoWithFakeSwap(SlotObject? slotA, SlotObject? slotB)
    {
        if (slotA?.IsSwapable() != true || slotB?.IsSwapable() != true) return null;
        var info = new SwapInfo(slotA, slotB);
        if (info.mixType != null) return info;
        if (IsSameNormalBlock(slotA, slotB)) return null;
        info.GetFakeMatch();
        return info.IsSwapSuccess() ? info : null;
    }

    /// <summary>Exchanges the blocks of two cells, without animation or match check. From now on they belong to their new cells.</summary>
    public static void SwapBlocks(SlotObject fromSlot, SlotObject toSlot, List<BlockObject> fromBlocks, List<BlockObject> toBlocks)
    {
        foreach (var block in fromBlocks) toSlot.SetBlock(block);
        foreach (var block in toBlocks) fromSlot.SetBlock(block);
    }

    public IEnumerator<Wait> SwapAnimationRoutine(SlotObject fromSlot, SlotObject toSlot,
        List<BlockObject> fromBlocks, List<BlockObject> toBlocks, bool waitEndAnimation)
    {
        foreach (var block in toBlocks) StopHint(block);
        foreach (var block in fromBlocks) StopHint(block);
        SwapBlocks(fromSlot, toSlot, fromBlocks, toBlocks);
        foreach (var block in fromBlocks) block.Object.MoveTo(default, Global.SwapDuration);
        foreach (var block in toBlocks) block.Object.MoveTo(default, Global.SwapDuration);
        BoardManager.Instance.CreateEffect(fromSlot.index, "Swap", ((int)DirectionOf(fromSlot, toSlot)).ToString(CultureInfo.InvariantCulture), 0);
        yield return waitEndAnimation ? Wait.Seconds(Global.SwapDuration) : Wait.NextFrame;
    }

    static void StopHint(BlockObject block)
    {
        block.StopHintMovementAnimation();
        block.StopHintGlowAnimation();
    }

    static void SetStates(SlotObject a, SlotObject b, SlotObject.SlotState state)
    {
        a.SetState(state, isMatchInvoke: false);
        b.SetState(state, isMatchInvoke: false);
    }

    static void SetStates(SwapInfo info, BlockObject.BlockState state, bool isEventInvoke)
    {
        foreach (var block in info.blocksA) block.SetState(state, isEventInvoke);
        foreach (var block in info.blocksB) block.SetState(state, isEventInvoke);
    }

    // Nothing in the game calls this yet.

    /// <summary>
    /// Like <see cref="GetSwapInfoWithFakeSwap"/>, but looks only for plain lines. Two equal special pieces don't count as a move.
    /// </summary>
    public SwapInfo? GetSwapInfoWithFakeSwapOnlyLowestPriorty(SlotObject? slotA, SlotObject? slotB)
    {
        if (slotA?.IsSwapable() != true || slotB?.IsSwapable() != true || IsSameNormalBlock(slotA, slotB)) return null;
        var info = new SwapInfo(slotA, slotB);
        info.GetFakeMatchOnlyLowestPriority();
        return info.IsSwapSuccess() ? info : null;
    }
}
