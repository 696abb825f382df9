using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// Shows the lesson of a level, step by step: lifts a few cells out of the dark, shows a hand, and lets only the taught move
/// through.
/// </summary>
public class TutorialAssistant : Component
{
    /// <summary>
    /// For how long a step that any touch ends is shown at least. Players who click while the board moves in go on for a moment, and the lesson
    /// never comes again.
    /// </summary>
    const float LeastSeconds = 0.5f;

    /// <summary>The render layers of the taught cells: the usual one, and the one while a step is shown.</summary>
    public int defaultLayer = Layers.Default, tutorialLayer = Layers.BoardEffects;
    public SceneObject? tutorialObject, hand;
    public Animator? handAnim;

    public TutorialInfo? CurrentTutorial { get; protected set; }
    public List<TutorialInfo> TutorialList = [];
    protected List<SlotObject> slots = [];
    protected HashSet<SpriteAssistant> spriteAssistants = [];

    /// <summary>What stood in the taught cells when the level began.</summary>
    Dictionary<Int2, Block?> untouched = [];

    /// <summary>Whether steps of the tutorial remain.</summary>
    public new bool IsActive => TutorialList.Count > 0;

    public virtual void Initialize(List<TutorialInfo> infos)
    {
        TutorialList = [.. infos];
        CurrentTutorial = null;
        ShowObjects(false);
        if (!IsActive) return;
        untouched = infos.SelectMany(step => step.touchableSlots.Append(step.startSlot)).Distinct().ToDictionary(place => place, TopBlock);
        LeaveOutSpoilt();
        if (!IsActive) return;
        SetCurrentTutorial(TutorialList[0]);
        spriteAssistants = [];
        InGameManager.Instance.AddEvent(InGameManager.EventType.Swap, OnSwap);
        InGameManager.Instance.AddEvent(InGameManager.EventType.Click, OnClick);
        Show();
    }

    /// <summary>
    /// Uses the booster that the present step puts into the player's hand. For automated players and test plays, which have no
    /// booster bar. False if the step has no such booster.
    /// </summary>
    public bool UseTaughtBooster()
    {
        if (CurrentTutorial is not { UsedBooster: { } booster } step || BoardManager.Instance.CreateBooster(step.startSlot, booster) == null) return false;
        Hide();
        return true;
    }

    void SetCurrentTutorial(TutorialInfo info)
    {
        CurrentTutorial = info;
        slots = [.. info.touchableSlots.Where(place => !IsCleared(place)).Select(BoardManager.Instance.GetSlot).OfType<SlotObject>()];
    }

    /// <summary>Whether a blocker that the step should show has been destroyed since the level began.</summary>
    bool IsCleared(Int2 place) => untouched[place] is Blocker blocker && blocker != TopBlock(place);

    void OnSwap(EventInfo info)
    {
        if (CurrentTutorial != null && info.isSuccess) Hide();
    }

    void OnClick(EventInfo info)
    {
        if (CurrentTutorial != null) Hide();
    }

    public virtual void Show()
    {
        if (CurrentTutorial is not { } step) return;
        ShowObjects(true);
        SlotLayerChange(tutorialLayer);
        SetBlockMaskChange(true);
        if (hand != null) hand.Active = false;
        if (step.type == TutorialInfo.MoveType.X) Run(HideAtAnyTouch(step));
        else if (step.type != TutorialInfo.MoveType.B) ShowHand(step);
    }

    /// <summary>Ends the step at the next touch, but not at one that began before the player could see the step.</summary>
    IEnumerator<Wait> HideAtAnyTouch(TutorialInfo step)
    {
        yield return Wait.Seconds(LeastSeconds);
        yield return Wait.Until(static () => Pointer.WentDown());
        if (CurrentTutorial != step) yield break;
        Hide();
        DoubleClick.Expect();
    }

    void ShowHand(TutorialInfo step)
    {
        if (hand == null || BoardManager.Instance.GetSlot(step.startSlot) is not { } start) return;
        hand.Active = true;
        hand.WorldPosition = start.Object.WorldPosition with { Z = -50 };
        handAnim?.Play(step.type switch
        {
            TutorialInfo.MoveType.U => "Up",
            TutorialInfo.MoveType.D => "Down",
            TutorialInfo.MoveType.L => "Left",
            TutorialInfo.MoveType.R => "Right",
            _ => "Touch",
        });
    }

    public virtual void Hide()
    {
        if (!IsActive) return;
        ShowObjects(false);
        SlotLayerChange(defaultLayer);
        SetBlockMaskChange(false);
        if (CurrentTutorial != null) TutorialList.Remove(CurrentTutorial);
        CurrentTutorial = null;
        if (Object.IsRunning && IsActive) Run(NextStep());
    }

    /// <summary>Shows the next step as soon as the board has come to rest.</summary>
    IEnumerator<Wait> NextStep()
    {
        yield return Wait.Seconds(Global.SwapDuration);
        yield return Wait.Until(InGameManager.Instance.IsGameStoppable);
        LeaveOutSpoilt();
        if (!IsActive) yield break;
        SetCurrentTutorial(TutorialList[0]);
        Show();
    }

    /// <summary>
    /// Skips steps that the player can't follow, because of a mistake in the level or because the board has changed. Such a step
    /// would block the level for good.
    /// </summary>
    void LeaveOutSpoilt()
    {
        while (IsActive && !IsPossible(TutorialList[0])) TutorialList.RemoveAt(0);
    }

    /// <summary>
    /// Whether the player can follow a step. A tap must set off a block. A booster needs the block that was there at the
    /// start of the level.
    /// </summary>
    bool IsPossible(TutorialInfo step)
    {
        if (step.type == TutorialInfo.MoveType.X || step.ShownBooster != null) return true;
        var start = BoardManager.Instance.GetSlot(step.startSlot);
        if (step.Way is { } way) return InGameManager.Instance.SwapAssistant!.GetSwapInfoWithFakeSwap(start, start?.connectedSlots[way]) != null;
        return start?.IsCrushableOnUserInput() == true
            || step.UsedBooster != null && TopBlock(step.startSlot) is { } block && block == untouched[step.startSlot];
    }

    static Block? TopBlock(Int2 place) => BoardManager.Instance.GetSlot(place)?.Blocks.Top?.info;

    void ShowObjects(bool shown)
    {
        if (tutorialObject != null) tutorialObject.Active = shown;
        if (hand != null && !shown) hand.Active = false;
    }

    void SlotLayerChange(int layer)
    {
        foreach (var slot in slots)
        {
            slot.Object.SetLayer(layer);
            foreach (var (_, block) in slot.Blocks.Exists)
                if (block.resourceObject?.SpriteAssistant is { } sprites) spriteAssistants.Add(sprites);
        }
    }

    /// <summary>Draws the pieces of the taught cells without the board's mask while a step is shown.</summary>
    void SetBlockMaskChange(bool isTutorial)
    {
        foreach (var sprites in spriteAssistants) sprites.SetMaskEnable(!isTutorial);
    }
}
