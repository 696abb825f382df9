/*
 * Wears a fixed box down by hits, changing its shape until the last one removes it.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A wooden box.</summary>
public sealed class Block_Box : HitPointBlock
{
    public override string BlockID => "O1";
    public override Block Clone() => new Block_Box { level = level };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    protected override string TouchSound => "ob_box_touch";
    protected override bool IconByLevel => true;

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        // Played before ReduceHp, so the effect fits the level that was hit: a box at 2 shows
        // "2-Crush".
        if (level is >= 1 and <= 4) PlayEffect($"{ParameterNumber.Text(level)}-Crush");
        Vibrate(info);
        ReduceHp(ref info);
        if (level < 1)
        {
            Audio.Play("ob_box_3");
            Leave(info);
            yield break;
        }
        // Chosen by what remains: 4 to 3 plays ob_box_1, lower levels ob_box_2.
        Audio.Play(level == 3 ? "ob_box_1" : "ob_box_2");
        ShowShape();
        PlayState("Crush");
    }
}
