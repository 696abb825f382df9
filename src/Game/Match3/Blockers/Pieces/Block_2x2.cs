using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// The helicopter, a special piece: hits its own cell and the four beside it, then flies as a missile to what the goals need. If a
/// colour bomb sets it off, it only flies.
/// </summary>
public sealed class Block_2x2 : BurstBlock
{
    public override string BlockID => "S2";
    public override Block Clone() => new Block_2x2();
    protected override float ContinuousDelay => Global.Crush2x2ContinuousDelay;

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
        bool byColorBomb = info.block is Block_5x1;
        if (!byColorBomb)
        {
            BoardManager.Instance.CreateEffect(cell.index, "2x2");
            BoardManager.Instance.CreateActivate(cell.index, Activates.Block_2x2_Crush, info.parameter, 0, SpreadKey(info));
        }
        Haptics.Play(Haptic.Medium);
        BoardManager.Instance.CreateActivate(cell.index, Activates.Special_2x2, byColorBomb ? "short" : "", 0, SpreadKey(info));
    }
}
