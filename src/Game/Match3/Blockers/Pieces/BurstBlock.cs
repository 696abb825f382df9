using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A special piece that leaves before what it fires begins.</summary>
public abstract class BurstBlock : SpecialBlock
{
    /// <summary>Equal pieces that set each other off go off this far apart, and a refill waits as long.</summary>
    protected abstract float ContinuousDelay { get; }

    protected abstract void Fire(SlotObject cell, in CrushInfo info);

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (obj is not { slot: { } cell } self) yield break;
        self.SetState(BlockObject.BlockState.Transform);
        if (info.specialCrush && info.block?.IsEqualBlock(this) == true) yield return Wait.Seconds(ContinuousDelay);
        if (cell.generator is { } generator) generator.dropWaitTime = -ContinuousDelay;
        self.Delete(isActivateCollect: true);
        Fire(cell, info);
    }
}
