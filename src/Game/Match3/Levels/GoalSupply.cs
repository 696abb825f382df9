namespace Module_3Match;

/// <summary>Tells how many blocks a level can ever give for one of its goals.</summary>
static class GoalSupply
{
    /// <summary>
    /// The highest number that a goal can ask for. Special pieces can be made without end, and paint can spread to every open cell.
    /// Blocks that appear during play and raise the goal don't count.
    /// </summary>
    public static int Most(Block goal, MapData map)
    {
        if (goal is SpecialBlock) return int.MaxValue;
        var blocks = BlocksOf(map);
        int openCells = map.slots.Cast<string>().Count(kind => kind != "" && BlockDataFactory.CreateSlot(kind)!.IsBlockLocateable);
        if (goal.IsSpread) return blocks.Count(block => block.IsSpread) is > 0 and var painted ? openCells - painted : 0;
        long falling = Falling(goal.CollectKey, map, openCells, isToastThrown: blocks.Exists(block => block is Block_Toast));
        // If the drop table lists toast, its limit is for all toasters together. The toasters themselves aren't counted then.
        if (map.globalGenerates.Exists(drop => KeyOf(drop) == Block_Toast.Slice)) blocks.RemoveAll(block => block is Block_Toast);
        return (int)Math.Min(falling + blocks.Sum(block => (long)block.CountFor(goal.CollectKey)), int.MaxValue);
    }

    /// <summary>All blocks on the board at the start.</summary>
    public static List<Block> BlocksOf(MapData map) =>
        [.. map.blocks.Cast<SlotsBlockData>().SelectMany(cell => cell?.blocks ?? []).Select(key => key.GetNewBlock()!)];

    /// <summary>Whether the blocks of another goal bring more blocks for this goal. If so, this goal may start at 0.</summary>
    public static bool IsRaised(Block goal, IEnumerable<Block> goals) => goals.Any(other => other.CollectKey == goal.RelatedCollectBlockID);

    /// <summary>
    /// How many blocks with a collect key can fall in. The limit of a kind includes the blocks that a generator drops first. A kind
    /// without weight, or that no generator drops, can only come when the board is first filled.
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
