namespace Module_3Match;

/// <summary>How many of what a goal asks for there can ever be.</summary>
static class GoalSupply
{
    /// <summary>
    /// Special pieces are made without end; paint spreads to every open cell. What raises its goal while it is made doesn't count.
    /// </summary>
    public static int Most(Block goal, MapData map)
    {
        if (goal is SpecialBlock) return int.MaxValue;
        var blocks = BlocksOf(map);
        int openCells = map.slots.Cast<string>().Count(kind => kind != "" && BlockDataFactory.CreateSlot(kind)!.IsBlockLocateable);
        if (goal.IsSpread) return blocks.Count(block => block.IsSpread) is > 0 and var painted ? openCells - painted : 0;
        long falling = Falling(goal.CollectKey, map, openCells, isToastThrown: blocks.Exists(block => block is Block_Toast));
        // Toasters have as many slices as the table of drops says, if it names toast.
        if (map.globalGenerates.Exists(drop => KeyOf(drop) == Block_Toast.Slice)) blocks.RemoveAll(block => block is Block_Toast);
        return (int)Math.Min(falling + blocks.Sum(block => (long)block.CountFor(goal.CollectKey)), int.MaxValue);
    }

    /// <summary>All that stands on the board at the start.</summary>
    public static List<Block> BlocksOf(MapData map) =>
        [.. map.blocks.Cast<SlotsBlockData>().SelectMany(cell => cell?.blocks ?? []).Select(key => key.GetNewBlock()!)];

    /// <summary>A goal of none is open as long as another one still adds to it.</summary>
    public static bool IsRaised(Block goal, IEnumerable<Block> goals) => goals.Any(other => other.CollectKey == goal.RelatedCollectBlockID);

    /// <summary>
    /// What a source drops first counts against the limit of its kind. One without a weight, or that no source drops, comes at
    /// the start at most, when it may fill the board.
    /// </summary>
    static long Falling(string collectKey, MapData map, int openCells, bool isToastThrown)
    {
        var first = map.generates.SelectMany(source => source.presets).Where(preset => preset != "").CountBy(BlockKey.Parse).ToDictionary();
        var dropped = map.generates.SelectMany(source => source.blocks).ToHashSet();
        var limits = map.globalGenerates.ToDictionary(KeyOf, drop => Math.Min(drop.count < 0 ? int.MaxValue : drop.count, Room(drop)));
        return first.Keys.Union(limits.Keys).Where(key => key.GetNewBlock()?.CollectKey == collectKey)
            .Sum(key => (long)Math.Max(first.GetValueOrDefault(key), limits.GetValueOrDefault(key)));

        int Room(DropInfo drop) =>
            drop.rate > 0 && dropped.Contains(KeyOf(drop)) || isToastThrown && KeyOf(drop) == Block_Toast.Slice ? int.MaxValue
            : drop.firstGenerate ? openCells : 0;
    }

    static BlockKey KeyOf(DropInfo drop) => new(drop.id, drop.parameter);
}
