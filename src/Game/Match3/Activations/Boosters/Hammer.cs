/*
 * Hits the pivot's cell with a special crush, and keeps board input locked until two seconds after
 * the delay.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A booster that hits one cell once.</summary>
public sealed class Hammer : Booster
{
    /// <summary>Seconds until the blow lands.</summary>
    public float delayTime;

    public override bool IsOfUseAt(SlotObject pivot) => pivot.info.Struck is { TakesHits: true };

    public override IEnumerator<Wait> ActivateRoutine()
    {
        BoardManager.Instance.isInputLock = true;
        // The crush goes out before the wait and carries the same delay, so haptics and shake
        // follow once that delay has passed.
        pivot?.info.OnCrush(new(null, effectDelay: delayTime, nearCrush: false, specialCrush: true));
        if (delayTime > 0) yield return Wait.Seconds(delayTime);
        Haptics.Play(Haptic.Medium);
        InGameManager.Instance.CameraShake(0.5f);
        yield return Wait.Seconds(2);
        BoardManager.Instance.isInputLock = false;
        Despawn();
    }
}
