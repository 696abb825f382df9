using Velmorra.Engine;

namespace Module_3Match;

/// <summary>What the panels and the check of the goals ask about the board.</summary>
public sealed partial class MaptoolBoard
{
    /// <summary>How many blockers of each kind stand on the board; a large one counts once.</summary>
    public Dictionary<BlockKey, int> GetAllBlocks()
    {
        var counted = blocks.Values.SelectMany(layers => layers.Values)
            .Where(block => block.BlockInfo is { IsCommonBlock: false } and not Block_Blank)
            .GroupBy(block => new BlockKey(block.BlockInfo));
        return counted.ToDictionary(same => same.Key, same => same.Count() / same.First().BlockInfo.ShapeCount);
    }

    public Dictionary<BlockKey, int> GetAllPresetBlocks() =>
        dropPoints.Values.SelectMany(point => point.presetParams).Select(BlockKey.Parse).GroupBy(key => key).ToDictionary(same => same.Key, same => same.Count());

    /// <summary>The blocks that count for a goal of this kind, and what they cost together.</summary>
    public MissionCostInfo GetBoardMissionCost(Block block)
    {
        var same = Anchored(block.Layer).Where(info => info.CollectKey == block.CollectKey).ToList();
        return new() { blockCount = same.Count, missionCost = same.Sum(info => info.GetMissionWeight()) };
    }

    public int GetEqualBlockCount(Block block) => Anchored(block.Layer).Count(info => info.IsEqualBlockInMissionInfo(block));

    /// <summary>How many of what a goal asks for come out of the blocks on the board.</summary>
    public long GetGivenCount(Block goal) => Enum.GetValues<Layer>().SelectMany(Anchored).Sum(info => (long)info.CountFor(goal.CollectKey));

    /// <summary>The sources that may drop nothing of the whole list.</summary>
    public List<Int2> GetIdleDrops(HashSet<string> totalList) =>
        [.. from entry in dropPoints where totalList.IsSubsetOf(entry.Value.excludeBlockParams) select entry.Key];

    /// <summary>Whether something stands on the cells that leave a board of this size when all are moved.</summary>
    public bool IsAnythingBeyond(Int2 way, int width, int height) =>
        blocks.Where(entry => entry.Value.Count > 0).Select(entry => entry.Key).Concat(dropPoints.Keys).Concat(tutorialPoints.Keys)
            .Select(place => place + way).Any(place => place.X < 0 || place.Y < 0 || place.X >= width || place.Y >= height);

    /// <summary>The blocks of one layer, each in its own cell.</summary>
    IEnumerable<Block> Anchored(Layer layer) =>
        from entry in blocks
        let block = entry.Value.GetValueOrDefault(layer)
        where block != null && block.Pos == entry.Key
        select block.BlockInfo;

    // Nothing in the game calls this yet.

    /// <summary>The cells that paint can still reach.</summary>
    public int GetRemainCountFloorPaintInSlot() => slots.Count(entry =>
        entry.Value.SlotInfo is not Slot_Transparent && GetBlock(entry.Key.X, entry.Key.Y, Layer.Floor) is not { BlockInfo: Floor_Paint });
}
