/*
 * Cracks a pot on one hit and removes it once no hit points are left.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A flower pot that falls and moves with the pieces.</summary>
public sealed class Block_Vase : HitPointBlock
{
    public Block_Vase() => level = 2;

    public override string BlockID => "O9";
    public override Block Clone() => new Block_Vase { level = level };
    protected override string TouchSound => "ob_flowerpot_touch";
    protected override bool IconByLevel => true;

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        // Uses the level left after the hit: 2 to 1 plays ob_flowerpot_1, and reaching 0 plays
        // ob_flowerpot_2, in step with the effects Crush-1 and Crush-2.
        Audio.Play($"ob_flowerpot_{2 - level}");
        obj?.resourceObject?.Animator?.Keep("Crush");
        Vibrate(info);
        if (level >= 1)
        {
            PlayEffect("Crush-1");
            ShowShape();
        }
        else
        {
            PlayEffect("Crush-2");
            Leave(info);
        }
        yield break;
    }
}
