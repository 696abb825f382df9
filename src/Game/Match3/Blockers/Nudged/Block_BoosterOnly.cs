/*
 * Loses hit points only through Crush, as a near hit ends in Withstand and never gets there. Crush
 * shows the damage, lowers the level, then either redraws the cat or removes it.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A clay cat. Special pieces and boosters crack it, matches beside it don't.</summary>
public sealed class Block_BoosterOnly : HitPointBlock
{
    public override string BlockID => "O7";
    public override Block Clone() => new Block_BoosterOnly { level = level };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    protected override string TouchSound => "ob_cat_statue_touch";
    protected override bool IconByLevel => true;
    public override void OnNearCrush(CrushInfo info) => Withstand();
    public override bool IsHitBeside(Block_Normal? piece) => false;

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        // Runs before ReduceHp, so the names carry the level before the hit: going from 3 to 2
        // plays 3-Crush.
        if (level >= 1)
        {
            PlayState("Crush");
            PlayEffect($"{ParameterNumber.Text(level)}-Crush");
            Audio.Play($"ob_cat_statue_{ParameterNumber.Text(level)}");
        }
        info.nearCrush = false;
        Vibrate(info);
        ReduceHp(ref info);
        if (level >= 1) ShowShape();
        else Leave(info);
        yield break;
    }
}
