/*
 * Leaves the hits to a Special_3x3 activate, created without delay on the bomb's cell, which gets
 * the parameter of the hit and a spread key made from it.
 */
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>The bomb, a special piece: hits the area around it.</summary>
public sealed class Block_3x3 : BurstBlock
{
    public override string BlockID => "S3";
    public override Block Clone() => new Block_3x3();
    protected override float ContinuousDelay => Global.Crush3x3ContinuousDelay;

    protected override void Fire(SlotObject cell, in CrushInfo info)
    {
        Haptics.Play(Haptic.Medium);
        BoardManager.Instance.CreateActivate(cell.index, Activates.Special_3x3, info.parameter, 0, SpreadKey(info));
    }
}
