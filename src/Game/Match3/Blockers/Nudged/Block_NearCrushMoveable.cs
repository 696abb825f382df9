/*
 * Spends hit points, shows the crumbling and starts the base crush; NudgedBlock sends pieces
 * crushed beside it the same way.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A biscuit that crumbles.</summary>
public sealed class Block_NearCrushMoveable : NudgedBlock
{
    public override string BlockID => "O4";
    public override Block Clone() => new Block_NearCrushMoveable();

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play("ob_biscuit_touch");
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        // Passed by ref, so the base crush below gets info as this leaves it.
        ReduceHp(ref info);
        info.effectDelay = 0;
        Audio.Play("ob_biscuit");
        Vibrate(info);
        PlayEffect("Crush");
        obj!.Run(base.Crush(info));
        yield break;
    }
}
