namespace Module_3Match;

/// <summary>One swap: both cells, the blocks that move, and what it makes.</summary>
public sealed class SwapInfo
{
    public readonly SlotObject slotA;
    public readonly SlotObject? slotB;
    public readonly List<BlockObject> blocksA = [], blocksB = [];
    public Match.Result? matchA, matchB;

    /// <summary>The kind of the tapped block, if this describes a tap and not a swap.</summary>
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

    /// <summary>Finds the combination that the two pieces make, if any.</summary>
    public void GetMix() => mixType = MatchAssistant.GetMixType(slotA.Blocks[Layer.Block], slotB?.Blocks[Layer.Block]);

    /// <summary>Finds the matches of the two cells as they are now.</summary>
    public void GetMatch()
    {
        matchA = slotA.GetMatchResult(stableCheck: true);
        matchB = SwapAssistant.IsSameNormalBlock(slotA, slotB!) ? null : slotB!.GetMatchResult(stableCheck: true);
    }

    /// <summary>Finds what the two cells would match if their pieces changed places.</summary>
    public void GetFakeMatch()
    {
        matchA = slotA.GetFakeMatchResult(slotB!.Blocks[Layer.Block], true);
        matchB = slotB.GetFakeMatchResult(slotA.Blocks[Layer.Block], true);
    }

    /// <summary>Finds the plain lines of three that the two cells would match if their pieces changed places.</summary>
    public void GetFakeMatchOnlyLowestPriority()
    {
        matchA = slotA.GetFakeMatchResultOnlyLowestPriority(slotB!.Blocks[Layer.Block], true);
        matchB = slotB.GetFakeMatchResultOnlyLowestPriority(slotA.Blocks[Layer.Block], true);
    }

    public bool IsSwapSuccess() =>
        slotA.IsCrushableOnUserInput() || slotB!.IsCrushableOnUserInput() || matchA != null || matchB != null;
}
