/*
 * Defines two special pieces that remove themselves and then leave their effect to activations
 * created at the cell they stood on. The shared Crush marks the piece, waits if an equal piece set
 * it off, deletes it and only then calls Fire, which each piece supplies.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A special piece that leaves before what it fires begins.</summary>
public abstract class BurstBlock : SpecialBlock
{
    /// <summary>Equal pieces that set each other off go off this far apart, and a refill waits as long.</summary>
    protected abstract float ContinuousDelay { get; }

    protected abstract void Fire(SlotObject cell, in CrushInfo info);

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        // The cell is kept in a local because Fire still needs it after the piece is deleted. A
        // piece without a cell does nothing.
        if (obj is not { slot: { } cell } self) yield break;
        // Set before the wait, so that target searches, which skip transforming blocks, don't
        // choose a piece that is about to go.
        self.SetState(BlockObject.BlockState.Transform);
        if (info.specialCrush && info.block?.IsEqualBlock(this) == true) yield return Wait.Seconds(ContinuousDelay);
        if (cell.generator is { } generator) generator.dropWaitTime = -ContinuousDelay;
        self.Delete(true);
        Fire(cell, info);
    }
}

/// <summary>The missile piece: hits around its cell, then flies to what the missions need.</summary>
public sealed class Block_2x2 : BurstBlock
{
    public override string BlockID => "S2";
    public override Block Clone() => new Block_2x2();
    protected override float ContinuousDelay => Global.Crush2x2ContinuousDelay;

    /// <summary>
    /// Only plays the creation sound; the position isn't used.
    /// </summary>
    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.createSoundId != "") Audio.Play(visual.createSoundId);
    }

    public override void OnDespawn()
    {
        obj?.resourceObject?.SpriteAssistant?.SetMaskEnable(true);
        base.OnDespawn();
    }

    protected override void Fire(SlotObject cell, in CrushInfo info)
    {
        // If block S4 set the piece off, the hit around the cell is left out and the flying
        // activation gets "short".
        bool byColorBomb = info.block?.BlockID == "S4";
        if (!byColorBomb)
        {
            BoardManager.Instance.CreateEffect(cell.index, "2x2");
            BoardManager.Instance.CreateActivate(cell.index, Activates.Block_2x2_Crush, info.parameter, 0, SpreadKey(info));
        }
        Haptics.Play(Haptic.Medium);
        BoardManager.Instance.CreateActivate(cell.index, Activates.Special_2x2, byColorBomb ? "short" : "", 0, SpreadKey(info));
    }
}

/// <summary>The area bomb.</summary>
public sealed class Block_3x3 : BurstBlock
{
    public override string BlockID => "S3";
    public override Block Clone() => new Block_3x3();
    protected override float ContinuousDelay => Global.Crush3x3ContinuousDelay;

    /// <summary>
    /// Passes on the parameter of the hit whatever set the bomb off, unlike the missile piece,
    /// which gives it only to the hit around its cell.
    /// </summary>
    protected override void Fire(SlotObject cell, in CrushInfo info)
    {
        Haptics.Play(Haptic.Medium);
        BoardManager.Instance.CreateActivate(cell.index, Activates.Special_3x3, info.parameter, 0, SpreadKey(info));
    }
}
