/*
 * Each hit gives a letter, and a hit that finds the goal done raises a custom event to which every
 * box subscribes when enabled. The handler changes the box's picture and sets isDone, which makes
 * TakesHits false, but doesn't remove the box.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A letter box that gives a letter with each hit. Once the goal has enough, all boxes close, but stay on the board.</summary>
public sealed class Block_Post : FlyingDispenser
{
    const string End = "blockPostEnd";

    bool isDone;

    public override string BlockID => "O6";
    public override Block Clone() => new Block_Post();
    public override bool IsUnCrushable => true;
    public override bool TakesHits => !isDone;

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        // Opens the box again if the same object is initialized for another use.
        isDone = false;
        base.Initialize(obj, parameter);
    }

    public override void OnEnable()
    {
        InGameManager.Instance.AddCustomEvent(End, _ => ShowChangeState());
        base.OnEnable();
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        visual.SpriteAssistant?.SetSprite("open", 0);
        visual.Animator?.Play("Idle");
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        OnDamaged(info, 1);
        Give(new(obj!, CollectType.Straight, new(0, -50, 0)) { delay = 0.5f });
        PlayState("Crush");
        if (IsGoalDone)
        {
            InGameManager.Instance.InvokeCustomEvent(End, "");
            Audio.Play("ob_piggy_bank_2");
        }
        Audio.Play("ob_piggy_bank_1");
        Vibrate(info);
        yield break;
    }

    public override void OnInteract()
    {
        // Asks the goal rather than isDone, so the reaction to a touch changes as soon as the goal
        // is complete.
        PlayState(IsGoalDone ? "Interact_2" : "Interact_1");
        Audio.Play("ob_piggy_bank_touch");
        Haptics.Play(Haptic.Rigid);
        // Changes the sorting order only while a clip is really playing.
        if (obj?.resourceObject is { Animator: { } animator } visual && animator.PlayingClips() > 0) visual.SpriteAssistant?.SetTemporarySortingOrder();
    }

    void ShowChangeState()
    {
        // Further events are ignored, so the closing animation plays only once for a box.
        if (isDone || !IsOnBoard) return;
        isDone = true;
        obj!.resourceObject?.SpriteAssistant?.SetSprite("done", 0);
        PlayState("Change");
    }
}
