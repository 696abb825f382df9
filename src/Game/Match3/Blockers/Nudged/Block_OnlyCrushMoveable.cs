/*
 * Breaks on a direct hit, with effects followed by the base crush, while a piece crushed beside it
 * only reaches Withstand.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A stone elephant: matches beside it do nothing, special pieces and boosters break it.</summary>
public sealed class Block_OnlyCrushMoveable : Blocker
{
    public override string BlockID => "O15";
    public override Block Clone() => new Block_OnlyCrushMoveable();
    public override void OnNearCrush(CrushInfo info) => Withstand();
    /// <summary>
    /// False even for a null piece, unlike PartedBlock, which accepts one.
    /// </summary>
    public override bool IsHitBeside(Block_Normal? piece) => false;

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play("ob_elephant_statue_touch");
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        // Zeroed before the base crush, which gets the same info.
        info.effectDelay = 0;
        PlayEffect("Crush");
        Audio.Play("ob_elephant_ivory");
        Vibrate(info);
        obj!.Run(base.Crush(info));
        yield break;
    }
}
