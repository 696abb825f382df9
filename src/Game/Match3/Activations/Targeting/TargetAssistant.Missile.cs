using Velmorra.Engine;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>Chooses the targets of missiles, and reserves them.</summary>
public sealed partial class TargetAssistant
{
    public Block? GetMissionTargetBlock(Int2 pivot, float frame, string parameter)
    {
        InitializeWithFrame(frame);
        var block = parameter == "" ? GetMostWeightfulBlock() : GetMostCrushableWeightSlot(pivot, parameter)?.Blocks.Top;
        // On a board at rest no better target will come. Without this, the missile would disappear without a hit.
        if (block == null && BoardManager.Instance.IsBoardStable()) block = GetRandomNormalBlock();
        if (block?.info is not { } target) return null;
        AddFromTargetBlockList(target);
        return target;
    }

    public SlotObject? GetMissionTargetSlot(Int2 pivot, float frame, string parameter)
    {
        InitializeWithFrame(frame);
        var slot = parameter == "" ? GetMostWeightfulSlot() : GetMostCrushableWeightSlot(pivot, parameter);
        if (slot == null && BoardManager.Instance.IsBoardStable()) slot = GetRandomNormalBlock()?.slot;
        if (slot != null) AddFromTargetSlotList(slot);
        return slot;
    }

    /// <summary>
    /// The blocks of a cell that can be targets. If the top block closes off the cell, as a cover does, only the top block can.
    /// </summary>
    static IEnumerable<BlockObject> Visible(SlotObject cell)
    {
        if (!cell.IsSearchable())
        {
            if (cell.Blocks.Top is { } top) yield return top;
            yield break;
        }
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
            if (cell.Blocks[layer] is { } block) yield return block;
    }

    public BlockObject? GetMostWeightfulBlock()
    {
        var heaviest = new List<BlockObject>();
        foreach (var cell in BoardManager.Instance.slotList)
        {
            if (cell.IsAnyTransforming()) continue;
            foreach (var block in Visible(cell))
                if (IsTargetableBlock(block)) Weigh(heaviest, block, block.targetWeight);
        }
        return heaviest.Count > 0 ? Pick(heaviest) : IsTargetLanding() ? null : GetRandomNormalBlock();
    }

    /// <summary>
    /// Whether a frog that missiles can aim at is in the middle of a leap. A missile then waits until the frog has landed.
    /// </summary>
    bool IsTargetLanding()
    {
        foreach (var frog in BoardManager.Instance.leapers)
            if (frog is { IsLeaping: true, IsOnBoard: true, obj.targetWeight: > 0 } && IsAddableTargetBlockList(frog)) return true;
        return false;
    }

    void Weigh<T>(List<T> heaviest, T thing, float weight)
    {
        if (weight < mostWeight) return;
        if (weight > mostWeight) heaviest.Clear();
        mostWeight = weight;
        heaviest.Add(thing);
    }

    static T Pick<T>(List<T> list) => list[KTRandom.GetUniversalRandomValue(0, list.Count)];

    /// <summary>The plain pieces at rest that nothing aims at. Pieces on paint are only listed if there are no others.</summary>
    public List<BlockObject> GetRandomNormalBlockList()
    {
        var free = BoardManager.Instance.GetBlocks(new("N"), isSearchableCheck: true)
            .FindAll(block => block is { State: Normal, slot.State: SlotObject.SlotState.Normal } && IsAddableTargetBlockList(block.info!));
        var unpainted = free.FindAll(block => block.targetWeight >= 0);
        return unpainted.Count > 0 ? unpainted : free;
    }

    public BlockObject? GetRandomNormalBlock() => GetRandomNormalBlockList() is { Count: > 0 } list ? Pick(list) : null;

    /// <summary>
    /// Chooses a cell for a missile that carries paint. An unpainted cell that can take paint comes first. Otherwise the missile
    /// flies to one of the most useful cells to hit, preferably a cell where a blocker or cover keeps the paint out.
    /// </summary>
    public SlotObject? GetMostWeightfulSlot()
    {
        var board = BoardManager.Instance;
        var open = board.slotList.FindAll(cell => !cell.info.IsTransparent && !cell.ExistSpread() && IsAddableTargetSlotList(cell)
            && cell.Blocks[Layer.Block]?.info is null or Block_Normal);
        if (open.Count > 0) return Pick(open);

        var heaviest = new List<SlotObject>();
        foreach (var cell in board.slotList)
        {
            if (cell.IsAnyTransforming() || !IsAddableTargetSlotList(cell)) continue;
            foreach (var block in Visible(cell)) Weigh(heaviest, cell, block.targetWeight);
        }
        if (heaviest.Count == 0) return GetRandomNormalBlock()?.slot;
        var blocked = heaviest.FindAll(cell => !cell.ExistSpread() && cell.Blocks.Top?.info is { IsCommonBlock: false });
        return Pick(blocked.Count > 0 ? blocked : heaviest);
    }

    /// <summary>
    /// Whether no cell is left to paint. If <paramref name="exceptObstacle"/> is true, only cells with a plain piece count.
    /// </summary>
    public bool EndSpreadSlot(bool exceptObstacle) => !BoardManager.Instance.slotList.Exists(cell =>
        !cell.ExistSpread() && !cell.info.IsTransparent && (!exceptObstacle || cell.Blocks[Layer.Block]?.info is Block_Normal));
}
