using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Plays what the game's own hints show, special pieces first, and doesn't look at the goals.</summary>
public class DefaultAITester : AITesterBase
{
    const string Missile = "S2";

    protected override IEnumerator<Wait> Turn()
    {
        yield return UntilStable;
        CheckAnyNonmatchedCase();
        for (var turn = MoveOnce(); turn.MoveNext();) yield return turn.Current;
    }

    protected IEnumerator<Wait> MoveOnce()
    {
        if (IsTaught)
        {
            for (var lesson = FollowLesson(); lesson.MoveNext();) yield return lesson.Current;
            yield return Wait.Seconds(Global.ShuffleDelay);
            yield return UntilStable;
        }
        else HintSwap();
        yield return Breath;
    }

    public void HintSwap()
    {
        var found = Level.HintAssistant!.GetHintList();
        var specials = BoardManager.Instance.GetSpecialBlocks();
        if (found.hints.Find(hint => hint.mixType is not (null or Mix_5x1Normal)) is { } mix) Swap(mix);
        else if (specials.FindAll(IsReady) is { Count: > 0 } ready) Tap(ready[KTRandom.GetGlobalRandomValue(GlobalRandomType.AutoTest, 0, ready.Count)]);
        else if ((found.specialHints.FirstOrDefault() ?? found.hints.FirstOrDefault()) is { } hint) Swap(hint);
        else if (specials.FirstOrDefault() is { } last) Tap(last);

        void Swap(Hint hint) => Make(hint.fromSlot, hint.toSlot);
        void Tap(BlockObject special) => Make(special.slot!, null);
    }

    static bool IsReady(BlockObject special) => special.info!.BlockID != Missile && special.slot is { } cell && cell.IsSearchable() && cell.IsStable();

    protected virtual void Make(SlotObject from, SlotObject? to) => Move(from, to);
}

/// <summary>Makes moves while pieces are still falling, to find boards that never come to rest.</summary>
public sealed class MultiSwapAITester : DefaultAITester
{
    protected override IEnumerator<Wait> Turn() => MoveOnce();

    protected override void OnLevelStopped() => Log.Info($"{Level.state}");

    /// <summary>
    /// Makes a move without restarting the clock that stops an idle player. This player moves so often that the clock would
    /// never run out.
    /// </summary>
    protected override void Make(SlotObject from, SlotObject? to) => Act(from, to);
}
