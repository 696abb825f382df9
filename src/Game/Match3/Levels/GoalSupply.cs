namespace Module_3Match;

/// <summary>How many of what a goal asks for there can ever be.</summary>
static class GoalSupply
{
    /// <summary>
    /// Special pieces are made without end; paint spreads to every open cell. What raises its goal while it is made doesn't count.
    /// </summary>
    /// <param name="falling">How many can fall in.</param>
    public static int Most(Block goal, IReadOnlyCollection<Block> blocks, int openCells, long falling)
    {
        if (goal is SpecialBlock) return int.MaxValue;
        if (goal.IsSpread) return blocks.Count(block => block.IsSpread) is > 0 and var painted ? openCells - painted : 0;
        return (int)Math.Min(falling + blocks.Sum(block => (long)block.CountFor(goal.CollectKey)), int.MaxValue);
    }

    public static int Most(Block goal, MapData map)
    {
        int openCells = map.slots.Cast<string>().Count(kind => kind != "" && BlockDataFactory.CreateSlot(kind)!.IsBlockLocateable);
        return Most(goal, BlocksOf(map), openCells, Falling(goal.CollectKey, map));
    }

    /// <summary>All that stands on the board at the start.</summary>
    public static List<Block> BlocksOf(MapData map) =>
        [.. map.blocks.Cast<SlotsBlockData>().SelectMany(cell => cell?.blocks ?? []).Select(key => key.GetNewBlock()!)];

    /// <summary>A goal of none is open as long as another one still adds to it.</summary>
    public static bool IsRaised(Block goal, IEnumerable<Block> goals) => goals.Any(other => other.CollectKey == goal.RelatedCollectBlockID);

    /// <summary>What a source drops first counts against the limit of its kind. One without a weight, or that no source drops, never comes.</summary>
    static long Falling(string collectKey, MapData map)
    {
        var first = map.generates.SelectMany(source => source.presets).Where(preset => preset != "").CountBy(BlockKey.Parse).ToDictionary();
        var dropped = map.generates.SelectMany(source => source.blocks).ToHashSet();
        var limits = map.globalGenerates.Select(drop => (Drop: drop, Key: new BlockKey(drop.id, drop.parameter)))
            .Where(entry => entry.Drop.firstGenerate || entry.Drop.rate > 0 && dropped.Contains(entry.Key))
            .ToDictionary(entry => entry.Key, entry => entry.Drop.count < 0 ? int.MaxValue : (long)entry.Drop.count);
        return first.Keys.Union(limits.Keys).Where(key => key.GetNewBlock()?.CollectKey == collectKey)
            .Sum(key => Math.Max(first.GetValueOrDefault(key), limits.GetValueOrDefault(key)));
    }
}
