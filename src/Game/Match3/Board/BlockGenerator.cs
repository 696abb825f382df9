using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Drops a new block into its cell whenever the cell is empty, as long as any may still come. The block starts one cell above.
/// </summary>
public sealed partial class BlockGenerator : Component, ILateUpdate
{
    static readonly string[] wonColors = ["R", "Y", "B", "G", "P"];

    /// <summary>
    /// Whether the help for players who fall behind has chosen a new block in this level. Sent to the server when the level ends.
    /// </summary>
    public static bool IsDynamicActivatedLeastOnce;

    public SlotObject slot = null!;

    /// <summary>What this generator may drop, and what it drops first.</summary>
    public List<BlockKey> specificDropInfo = [], presetDropInfo = [];

    /// <summary>Seconds since the cell last got a new block or passed one down. Below 0, it delays the next block by that time.</summary>
    public float dropWaitTime;
    BlockObject? lastBlock;

    int ILateUpdate.LateOrder => LateOrder.Generators;

    public void Initialize(SlotObject slot, SlotDropInfo info)
    {
        IsDynamicActivatedLeastOnce = false;
        this.slot = slot;
        specificDropInfo = [.. info.blocks];
        presetDropInfo = [.. info.presets.Select(BlockKey.Parse)];
    }

    public void LateUpdate()
    {
        dropWaitTime += Time.Delta;
        if (slot.State == SlotObject.SlotState.Normal && slot.Blocks[Layer.Block] == null && dropWaitTime > Global.DropDelay && !Drop()) return;
        lastBlock = slot.Blocks[Layer.Block];
    }

    bool Drop()
    {
        if (BoardManager.Instance.CreateBlock(slot.index, GetBlockKeyToCreate()) is not { } block) return false;
        block.Object.Position = new(0, Global.SlotOffset, 0);
        block.dropSpeed = lastBlock.IsAlive() ? lastBlock.dropSpeed - Global.DropDelay * Global.Velocity : Global.MinVelocity;
        block.SetState(BlockObject.BlockState.Drop);
        dropWaitTime = 0;
        return true;
    }

    /// <summary>Whether a new block is about to come: the cell is empty and takes blocks, and something can still drop into it.</summary>
    public bool IsRefillDue()
    {
        if (!BoardManager.Takes(slot, Layer.Block)) return false;
        if (IsGameEndWithSuccess || presetDropInfo.Count > 0) return true;
        foreach (var key in specificDropInfo)
            if (GlobalDropInfo.TryGetValue(key, out var drop) && drop.count != 0 && drop.rate > 0) return true;
        return false;
    }

    /// <summary>
    /// Chooses the next block. A won level drops plain pieces only. Otherwise presets come first; after them the block is drawn
    /// by weight, in favour of a player who falls behind.
    /// </summary>
    public BlockKey GetBlockKeyToCreate()
    {
        if (IsGameEndWithSuccess) return new("N", wonColors[KTRandom.GetUniversalRandomValue(0, wonColors.Length)]);
        if (presetDropInfo.Count > 0)
        {
            var first = presetDropInfo[0];
            presetDropInfo.RemoveAt(0);
            return first;
        }
        var weights = Weights();
        if (InGameManager.Instance.DynamicBalanceAssistant is { } help && help.IsDynamicBalanceActive())
        {
            IsDynamicActivatedLeastOnce = true;
            return help.GetBlockKey(weights);
        }
        return Util.RandomizeObjectByWeight(weights);
    }

    static bool IsGameEndWithSuccess => InGameManager.Instance is { state: var state, isSuccess: var won }
        && (state == InGameManager.GameState.Success || won && state == InGameManager.GameState.Stop);

    OrderedDictionary<BlockKey, float> Weights()
    {
        var weights = new OrderedDictionary<BlockKey, float>(specificDropInfo.Count);
        foreach (var key in specificDropInfo)
            if (GlobalDropInfo.TryGetValue(key, out var drop) && drop.count != 0) weights[key] = drop.rate;
        return weights;
    }
}
