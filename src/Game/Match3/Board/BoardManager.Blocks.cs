namespace Module_3Match;

/// <summary>Finding blocks by kind.</summary>
public sealed partial class BoardManager
{
    static readonly string[] specials = ["S1", "S2", "S3", "S4"];

    public List<BlockObject> GetBlocks() => [.. blocks.Values.SelectMany(list => list)];

    /// <summary>The blocks of a kind, in creation order. If the key has a parameter, only blocks that match it.</summary>
    /// <param name="isSearchableCheck">Whether to leave out blocks under a cover.</param>
    public List<BlockObject> GetBlocks(BlockKey key, bool isSearchableCheck)
    {
        var found = new List<BlockObject>();
        if (key.id == null || !blocks.TryGetValue(key.id, out var list)) return found;
        foreach (var block in list)
        {
            if (block.slot is not { } slot || block.info is not { } info) continue;
            if (!string.IsNullOrEmpty(key.parameter) && !info.IsEqualBlock(key)) continue;
            if (isSearchableCheck && slot.Blocks.Top != block && !slot.IsSearchable()) continue;
            found.Add(block);
        }
        return found;
    }

    public List<BlockObject> GetSpecialBlocks()
    {
        var found = new List<BlockObject>();
        foreach (var id in specials)
            if (blocks.TryGetValue(id, out var list)) found.AddRange(list);
        return found;
    }

    public MissionCostInfo GetMissionCostInfo(Block targetBlock)
    {
        var cost = new MissionCostInfo();
        foreach (var slot in slotList)
        {
            if (slot.Blocks[targetBlock.Layer]?.info is not { } block || block.CollectKey != targetBlock.CollectKey) continue;
            cost.blockCount++;
            cost.missionCost += block.GetMissionWeight();
        }
        return cost;
    }

    /// <summary>Whether a goal is at 0 but not complete yet, because the blocks of another open goal may still raise it.</summary>
    public bool IsMissionCompleteLocked(Mission mission) =>
        mission is { count: 0, block.RelatedCollectBlockID: { Length: > 0 } related }
        && InGameManager.Instance.missions.Find(m => m.block.CollectKey == related) is { count: > 0 };

    public bool IsBoardContainsAnySpecialBlocks()
    {
        foreach (var (id, list) in blocks)
            if (id.StartsWith('S') && AnySearchable(list)) return true;
        return false;
    }

    public bool IsExistNormalBlockInBoard() => blocks.TryGetValue("N", out var list) && AnySearchable(list);

    static bool AnySearchable(List<BlockObject> list)
    {
        foreach (var block in list)
            if (block.slot?.IsSearchable() == true) return true;
        return false;
    }

    // Nothing in the game calls this yet.

    /// <summary>One new block of every kind that stands on the board.</summary>
    public List<Block> GetBlockListInBoard() =>
        [.. blocks.Where(kind => kind.Value.Count > 0).Select(kind => new BlockKey(kind.Key).GetNewBlock()!)];
}
