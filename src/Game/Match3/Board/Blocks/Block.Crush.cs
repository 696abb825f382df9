using Velmorra.Engine;

namespace Module_3Match;

/// <summary>What a hit does to a block, until the block leaves the board.</summary>
public abstract partial class Block
{
    /// <summary>
    /// Takes a hit, after its delay. Most kinds ignore a second hit with the same crush id. Plain matches call <see cref="Crush"/>
    /// directly.
    /// </summary>
    public virtual IEnumerator<Wait> OnCrush(CrushInfo info)
    {
        if (info.effectDelay > 0) yield return Wait.Seconds(info.effectDelay);
        // Scene objects are reused: after the delay, this object may carry another block.
        if (obj is not { Object.IsRunning: true } || obj.info != this || obj.State == BlockObject.BlockState.Transform) yield break;
        if (IsIdCrush && !IsIdCrushable(info)) yield break;
        lastCrushIdList.Add(info.id);
        if (TakesHits) obj.Run(Crush(info));
    }

    /// <summary>Takes hit points from the block. What power the block couldn't absorb stays in the hit.</summary>
    public virtual void ReduceHp(ref CrushInfo info)
    {
        if (info.power < 1) return;
        int damage = Math.Min(info.power, level);
        level = Math.Max(0, level - damage);
        info.power -= damage;
        OnDamaged(info, damage);
    }

    /// <summary>Reports how many hit points a hit took. The help for players who fall behind measures their progress by this.</summary>
    public virtual void OnDamaged(in CrushInfo info, int power) =>
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.OnCCWChange, new(this, param: power));

    /// <summary>
    /// Hides, collects and removes the block, whatever hit points it has left. Kinds that last longer than one hit override
    /// this.
    /// </summary>
    public virtual IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (obj is not { } self) yield break;
        foreach (var child in ChildList)
            if (child is { IsDestroyed: false, IsActive: true, info: { } part }) child.Run(part.Crush(info));

        self.SetState(BlockObject.BlockState.Transform);
        var targets = InGameManager.Instance.TargetAssistant;
        targets?.RemoveFromTargetBlockList(this);
        targets?.RemoveFromTargetSlotList(self.slot);

        LaySpread(info.spreadBlock);
        ReduceHp(ref info);
        TellMissiles();

        if (IsHaveCrushAnimation) yield return self.Run(CrushAnimationRoutine(info));
        OnHide(info);
        if (CanCollect) InvokeCrushEvent(info);
        IsCollected = true;

        var near = new CrushInfo(this, info.spreadBlock, 0, info.despawnDelay, info.nearCrush, info.specialCrush, id: info.id);
        NearCrush(near);
        if (info.power >= 1) OverCrush(info);
        if (info.despawnDelay > 0) yield return Wait.Seconds(info.despawnDelay);

        self.slot?.Blocks[Layer - 1]?.info?.OnParentCrush(near);
        self.slot?.RemoveBlock(self);
        yield return Wait.NextFrame;
        self.OnDespawn();
    }

    /// <summary>Passes on what is left of the hit to the next block of the cell.</summary>
    public virtual void OverCrush(CrushInfo info) => obj?.slot?.info.OnCrush(info);

    /// <summary>Tells the cells on the four sides that a block beside them was crushed, if the hit is one that neighbours feel.</summary>
    public void NearCrush(in CrushInfo info)
    {
        if (!info.nearCrush || obj?.slot is not { } slot) return;
        foreach (var dir in Directions.Cardinal) slot.connectedSlots[dir]?.info.OnNearCrush(info);
    }

    /// <summary>Called on the top block of a cell when a block beside the cell was crushed, or merged into a special piece.</summary>
    public virtual void OnNearCrush(CrushInfo info) { }

    /// <summary>
    /// Called when the block on the layer above was crushed. If that block merged into a special piece, the next method is called
    /// instead.
    /// </summary>
    public virtual void OnParentCrush(CrushInfo info) { }
    public virtual void OnParentMerge(CrushInfo info) { }

    public virtual void OnHide(CrushInfo info) => obj?.Hide();

    public virtual IEnumerator<Wait> CrushAnimationRoutine(CrushInfo info) { yield break; }

    /// <summary>
    /// Reports the crushed block to the goals and blockers that collect its kind. If it was a cover, missiles hear of it too: there
    /// may be a better target now.
    /// </summary>
    public virtual void InvokeCrushEvent(CrushInfo? info = null)
    {
        InGameManager.Instance.Collect(CollectKey, new CollectInfo(obj!), info);
        if (!IsSearchable) InGameManager.Instance.InvokeEvent(InGameManager.EventType.IsUnSearchableCrushed, new());
    }

    void LaySpread(Block? spread)
    {
        if (spread == null || obj?.slot is not { } slot || !slot.IsSpreadable() || slot.ExistSpread()) return;
        BoardManager.Instance.CreateBlock(slot.index, spread.Clone(), reduceDropInfo: true);
    }

    void TellMissiles()
    {
        if (obj?.slot is not { } slot) return;
        if (!slot.ExistSpread())
            InGameManager.Instance.InvokeEvent(InGameManager.EventType.CrushObstacleForSpreadPaint, null);
        else if (slot.Blocks[Layer.Block] != null)
            InGameManager.Instance.InvokeEvent(InGameManager.EventType.GuidedMissileChangeTarget, null);
    }
}
