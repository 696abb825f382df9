using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A locked chest. Only a direct hit springs the lock; then a match beside it is enough, and the jewels fly to the goal.</summary>
public sealed class Block_JewelBox : HitPointBlock
{
    const float SecondsBeforeFlight = 0.6f;

    public Block_JewelBox() => level = 2;

    public override string BlockID => "O47";
    public override Block Clone() => new Block_JewelBox { level = level };
    public override bool IsCollectAnimationPlayable => true;
    protected override string TouchSound => "ob_jewel_box_touch";
    public override Sprite? GetCollectIcon(ResourceObject? resource) => null;
    public override Template? GetCollectEffect(ResourceObject? resource) => resource?.Entity?.GetEffect("Collect");

    public override void OnNearCrush(CrushInfo info)
    {
        if (level <= 1) base.OnNearCrush(info);
        else PlayState("Interact_1");
    }

    public override bool IsHitBeside(Block_Normal? piece) => level <= 1;

    public override void OnInteract()
    {
        PlayState(level == 2 ? "Interact_1" : "Interact_2");
        Audio.Play(TouchSound);
        Haptics.Play(Haptic.Rigid);
        if (obj?.resourceObject is { Animator: { } animator } visual && animator.PlayingClips() > 0) visual.SpriteAssistant?.SetTemporarySortingOrder();
    }

    /// <summary>Does nothing: Crush reports the collected chest itself, so that the jewels fly when the lid opens.</summary>
    public override void InvokeCrushEvent(CrushInfo? info = null) { }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        Vibrate(info);
        if (level >= 1)
        {
            Audio.Play("ob_jewel_box_open");
            PlayState("Crush");
            ShowShape();
            yield break;
        }
        Audio.Play("ob_jewel_box_break");
        PlayEffect("Crush");
        InGameManager.Instance.Collect(CollectKey, new(obj!, CollectType.Straight) { delay = SecondsBeforeFlight });
        Leave(info);
    }
}
