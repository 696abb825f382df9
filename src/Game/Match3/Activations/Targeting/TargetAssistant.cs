using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Chooses what missiles and converters aim at. Every block has a weight, which depends mainly on the goals that are still open.
/// Targets are reserved, so that missiles in flight don't hit the same block more often than needed.
/// </summary>
public sealed partial class TargetAssistant : Component
{
    readonly Dictionary<Block, int> targetBlockList = [];
    readonly Dictionary<string, int> targetCollectKeyList = [];
    readonly Dictionary<SlotObject, int> targetSlotList = [];

    /// <summary>
    /// The largest weight that the searches of this frame have found so far. Later searches in the frame skip lighter blocks.
    /// </summary>
    float mostWeight;
    float currentFrame;

    public void Initialize()
    {
        targetBlockList.Clear();
        targetCollectKeyList.Clear();
        targetSlotList.Clear();
        mostWeight = currentFrame = 0;
        BlockConverter.TargetingBlockKey = [];
    }

    /// <summary>Computes the weights of all blocks, once for each frame number.</summary>
    public void InitializeWithFrame(float frame)
    {
        if (frame == currentFrame) return;
        Clear();
        AddTargetWeights();
        currentFrame = frame;
    }

    void Clear()
    {
        mostWeight = 0;
        foreach (var cell in BoardManager.Instance.slotList)
            for (int layer = 0; layer < Global.MaxLayerCount; layer++)
                if (cell.Blocks[layer] is { } block) block.targetWeight = 0;
    }

    static void AddTargetWeights()
    {
        foreach (var cell in BoardManager.Instance.slotList)
            for (int layer = 0; layer < Global.MaxLayerCount; layer++)
                if (cell.Blocks[layer] is { info: { } logic } block) logic.AddTargetWeight(block);
    }

    public void AddFromTargetBlockList(Block block) => Change(block, 1);
    public void RemoveFromTargetBlockList(Block block) => Change(block, -1);
    public void AddFromTargetSlotList(SlotObject slot) => Change(targetSlotList, slot, 1);

    public void RemoveFromTargetSlotList(SlotObject? slot)
    {
        if (slot != null) Change(targetSlotList, slot, -1);
    }

    /// <summary>
    /// Removes all reservations for a block that a missile has reached, including those of other missiles. Kinds that share one
    /// limit keep theirs.
    /// </summary>
    public void Resolve(Block? block)
    {
        if (block is { IsTargetCountByLevel: true }) targetBlockList.Remove(block);
    }

    void Change(Block block, int by)
    {
        var target = Whole(block);
        if (target.IsTargetCountByLevel) Change(targetBlockList, target, by);
        else Change(targetCollectKeyList, target.CollectKey, by);
    }

    static void Change<T>(Dictionary<T, int> counts, T key, int by) where T : notnull
    {
        int count = counts.GetValueOrDefault(key) + by;
        if (count < 1) counts.Remove(key);
        else counts[key] = count;
    }

    /// <summary>The parent, if the given block is the child block of a large one; otherwise the given block itself.</summary>
    static Block Whole(Block block) => block is Block_Child { parent.info: { } parent } ? parent : block;

    public bool IsAddableTargetBlockList(Block block)
    {
        if (IsTaught(block.obj?.slot)) return false;
        var target = Whole(block);
        if (target.IsTargetCountByLevel) return !targetBlockList.TryGetValue(target, out int aimed) || aimed < target.level;
        return !targetCollectKeyList.TryGetValue(target.CollectKey, out int keyed)
            || InGameManager.Instance.GetMissionByCollectKey(target.CollectKey) is { } mission && keyed < mission.count;
    }

    public bool IsAddableTargetSlotList(SlotObject slot) => !IsTaught(slot)
        && (!targetSlotList.TryGetValue(slot, out int aimed) || slot.Blocks[Layer.Block]?.info is { } piece && aimed < piece.level);

    public bool IsTargetableBlock(BlockObject? block) =>
        block is { State: not BlockObject.BlockState.Transform, targetWeight: > 0, info: { } logic } && IsAddableTargetBlockList(logic);

    /// <summary>Whether a tutorial step shows the cell. Such cells are left alone.</summary>
    static bool IsTaught(SlotObject? slot) =>
        slot != null && InGameManager.Instance.TutorialAssistant?.CurrentTutorial?.touchableSlots.Contains(slot.index) == true;

    // Nothing in the game calls this yet.
    public bool IsTargetableSlot(SlotObject? slot) => slot != null && IsAddableTargetSlotList(slot);
}
