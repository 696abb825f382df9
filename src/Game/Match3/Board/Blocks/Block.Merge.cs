using Velmorra.Engine;

namespace Module_3Match;

/// <summary>What happens to a piece that becomes part of a special one.</summary>
public abstract partial class Block
{
    /// <summary>Merges the block into a special piece, if it is at rest.</summary>
    public virtual void OnMerge(CrushInfo info)
    {
        if (obj is { State: BlockObject.BlockState.Normal }) obj.Run(Merge(info));
    }

    /// <summary>Takes the block off the board, since it becomes part of a special piece. For goals this counts like a crush.</summary>
    public virtual IEnumerator<Wait> Merge(CrushInfo info)
    {
        if (obj is not { slot: { } slot } self) yield break;
        self.SetState(BlockObject.BlockState.Transform);
        var near = new CrushInfo(info.block, info.spreadBlock, 0, info.despawnDelay, info.nearCrush, info.specialCrush, info.userCrush, id: info.id);
        OnDamaged(info, 1);
        NearCrush(near);
        LaySpread(info.spreadBlock);
        slot.Blocks[Layer - 1]?.info?.OnParentMerge(near);
        slot.RemoveBlock(self);
        if (info.effectDelay > 0) yield return Wait.Seconds(info.effectDelay);
        InGameManager.Instance.Collect(CollectKey, new CollectInfo(self), info);
        self.OnDespawn();
    }
}
