using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A special piece that leaves its cell first and then does its work: the helicopter and the bomb.</summary>
public abstract class BurstBlock : SpecialBlock
{
    /// <summary>
    /// Seconds that the piece waits before it goes off, if another piece of its kind set it off. If its cell has a generator, the
    /// next block drops that much later.
    /// </summary>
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
