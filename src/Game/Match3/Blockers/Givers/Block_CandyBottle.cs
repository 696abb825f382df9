using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// A jar that gives a sweet with each hit. Once the goal has all its sweets, the next hit on any jar makes all jars leave.
/// </summary>
public sealed class Block_CandyBottle : Dispenser
{
    bool isRegisterDestroy;

    public override string BlockID => "O16";
    public override Block Clone() => new Block_CandyBottle();

    public override void OnEnable()
    {
        base.OnEnable();
        InGameManager.Instance.CollectAssistant?.AddEvent(CollectKey, DestoryWhenMissionClear);
    }

    public override void OnDespawn()
    {
        InGameManager.Instance.CollectAssistant?.RemoveEvent(CollectKey, DestoryWhenMissionClear);
        base.OnDespawn();
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        PlayEffect("Crush");
        PlayState("Crush");
        Give(new(obj!));
        yield break;
    }

    void DestoryWhenMissionClear(CollectInfo info)
    {
        if (isRegisterDestroy || !IsGoalDone || !IsOnBoard) return;
        isRegisterDestroy = true;
        obj!.Run(DestoryCandyBottle());
    }

    /// <summary>Removes the jar when the sweets that still fly to the goal have landed.</summary>
    IEnumerator<Wait> DestoryCandyBottle()
    {
        while (InGameManager.Instance.GetMissionInfoUI(CollectKey) is { CurrentShowCount: > 0 }) yield return Wait.NextFrame;
        if (!IsOnBoard) yield break;
        PlayEffect("Crush");
        obj!.Run(Depart());
    }
}
