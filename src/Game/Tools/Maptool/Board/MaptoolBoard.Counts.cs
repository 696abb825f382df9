using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Counts what is on the board, for the panels and for the check of the goals.</summary>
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
        dropPoints.Values.SelectMany(point => point.presetParams).Select(BlockKey.Parse)
            .GroupBy(key => key).ToDictionary(same => same.Key, same => same.Count());

    /// <summary>How many blocks on the board count for the same goal as this one, and how much work they are together.</summary>
    public MissionCostInfo GetBoardMissionCost(Block block)
    {
        var same = Anchored(block.Layer).Where(info => info.CollectKey == block.CollectKey).ToList();
        return new() { blockCount = same.Count, missionCost = same.Sum(info => info.GetMissionWeight()) };
    }

    public int GetEqualBlockCount(Block block) => Anchored(block.Layer).Count(info => info.IsEqualBlockInMissionInfo(block));

    /// <summary>How many pieces for this goal the board can give. Some blocks are such pieces themselves, others release them.</summary>
    public long GetGivenCount(Block goal) => Enum.GetValues<Layer>().SelectMany(Anchored).Sum(info => (long)info.CountFor(goal.CollectKey));

    /// <summary>The drop points from which nothing falls, as each piece in the level's list of drops is switched off there.</summary>
    public List<Int2> GetIdleDrops(HashSet<string> totalList) =>
        [.. from entry in dropPoints where totalList.IsSubsetOf(entry.Value.excludeBlockParams) select entry.Key];

    /// <summary>Whether any block, drop point or lit cell would lie outside a board of this size if all of them moved this way.</summary>
    public bool IsAnythingBeyond(Int2 way, int width, int height) =>
        blocks.Where(entry => entry.Value.Count > 0).Select(entry => entry.Key).Concat(dropPoints.Keys).Concat(tutorialPoints.Keys)
            .Select(place => place + way).Any(place => place.X < 0 || place.Y < 0 || place.X >= width || place.Y >= height);

    /// <summary>The blocks of one layer. A large one comes up once, not for each cell that it covers.</summary>
    IEnumerable<Block> Anchored(Layer layer) =>
        from entry in blocks
        let block = entry.Value.GetValueOrDefault(layer)
        where block != null && block.Pos == entry.Key
        select block.BlockInfo;

    // Nothing in the game calls this yet.

    /// <summary>How many cells have no paint on them yet.</summary>
    public int GetRemainCountFloorPaintInSlot() => slots.Count(entry =>
        entry.Value.SlotInfo is not Slot_Transparent && GetBlock(entry.Key.X, entry.Key.Y, Layer.Floor) is not { BlockInfo: Floor_Paint });
}
