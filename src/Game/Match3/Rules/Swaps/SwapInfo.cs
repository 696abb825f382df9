namespace Module_3Match;

/// <summary>One swap: both cells, the blocks that move, and what it makes.</summary>
public sealed class SwapInfo
{
    public readonly SlotObject slotA;
    public readonly SlotObject? slotB;
    public readonly List<BlockObject> blocksA = [], blocksB = [];
    public Match.Result? matchA, matchB;

    /// <summary>The kind of the tapped block, in the record of a tap.</summary>
    public readonly BlockKey clickBlock;
    public Mix? mixType;

    public SwapInfo(SlotObject a, SlotObject b)
    {
        (slotA, slotB) = (a, b);
        (blocksA, blocksB) = (a.Blocks.NonAttached, b.Blocks.NonAttached);
        GetMix();
    }

    public SwapInfo(SlotObject a)
    {
        slotA = a;
        if (a.Blocks[Layer.Block]?.info is { } block) clickBlock = new(block);
    }

    /// <summary>What the two pieces make together.</summary>
    public void GetMix() => mixType = MatchAssistant.GetMixType(slotA.Blocks[Layer.Block], slotB?.Blocks[Layer.Block]);

    /// <summary>What the two cells match as they stand.</summary>
    public void GetMatch()
    {
        matchA = slotA.GetMatchResult(stableCheck: true);
        matchB = SwapAssistant.IsSameNormalBlock(slotA, slotB!) ? null : slotB!.GetMatchResult(stableCheck: true);
    }

    /// <summary>What they would match if the pieces changed places.</summary>
    public void GetFakeMatch()
    {
        matchA = slotA.GetFakeMatchResult(slotB!.Blocks[Layer.Block], true);
        matchB = slotB.GetFakeMatchResult(slotA.Blocks[Layer.Block], true);
    }

    /// <summary>The same, counting plain lines of three only.</summary>
    public void GetFakeMatchOnlyLowestPriority()
    {
        matchA = slotA.GetFakeMatchResultOnlyLowestPriority(slotB!.Blocks[Layer.Block], true);
        matchB = slotB.GetFakeMatchResultOnlyLowestPriority(slotA.Blocks[Layer.Block], true);
    }

    public bool IsSwapSuccess() =>
        slotA.IsCrushableOnUserInput() || slotB!.IsCrushableOnUserInput() || matchA != null || matchB != null;
}
