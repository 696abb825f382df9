/*
 * Each hit gives popcorn, and a hit that finds the goal done raises a custom event. Every bag
 * subscribes to it when enabled, so one bag's hit makes the others leave too, each through its own
 * handler.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A bag that gives popcorn with each hit. Once the goal has enough, all bags leave.</summary>
public sealed class Block_PopcornBag : FlyingDispenser
{
    const string End = "popcornBagEnd";

    bool isRegisterDestroy;

    public override string BlockID => "O19";
    public override Block Clone() => new Block_PopcornBag();
    /// <summary>
    /// Refuses hits as soon as the bag starts to leave, while Depart is still running.
    /// </summary>
    public override bool TakesHits => !isRegisterDestroy;

    public override void OnEnable()
    {
        base.OnEnable();
        InGameManager.Instance.AddCustomEvent(End, _ => DestoryWhenMissionClear());
    }

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play("ob_popcorn_touch");
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        OnDamaged(info, 1);
        var given = new CollectInfo(obj!, CollectType.Straight) { delay = 0.6f };
        PlayState("Crush");
        Audio.Play("ob_popcorn_1");
        Give(given);
        Vibrate(info);
        if (IsGoalDone) InGameManager.Instance.InvokeCustomEvent(End, "");
        yield break;
    }

    void DestoryWhenMissionClear()
    {
        // The event may be raised more than once, so the flag keeps a bag from departing twice.
        if (isRegisterDestroy || !IsOnBoard) return;
        isRegisterDestroy = true;
        PlayEffect("crush");
        Audio.Play("ob_popcorn_2");
        obj!.Run(Depart());
    }
}
