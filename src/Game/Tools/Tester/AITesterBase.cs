using Velmorra.Engine;
using Velmorra.Tools;
using static Module_3Match.InGameManager;

namespace Module_3Match;

/// <summary>A scripted player. It swaps and taps pieces through the same operations as a person, until the level has ended.</summary>
public abstract partial class AITesterBase : Component
{
    const float Pause = 0.5f;

    AITesterManager manager = null!;

    /// <summary>
    /// For how many game seconds the board has been idle since the last move, and how many game
    /// seconds the level has taken so far.
    /// </summary>
    float inputTime, totalPlayTime;
    public float inputMaxTime = 100, totalMaxPlayTime = 18000;

    /// <summary>True from the start of a game until its record is closed. Stays true if the player is stopped before that.</summary>
    public bool isPlay { get; private set; }

    protected static InGameManager Level => InGameManager.Instance;

    /// <summary>A short pause between two moves, which gets shorter the faster the game runs.</summary>
    protected static Wait Breath => Wait.Seconds(Pause / Time.Scale);
    protected static Wait UntilStable => Wait.Until(static () => BoardManager.Instance.IsBoardStable() || Level.state != GameState.Play);

    public void Play(AITesterManager manager)
    {
        this.manager = manager;
        inputTime = totalPlayTime = 0;
        isPlay = true;
        Run(Loop());
        Run(Tick());
    }

    /// <summary>Makes the player's next move, with the waits before and after it. Called again until the level has ended.</summary>
    protected abstract IEnumerator<Wait> Turn();

    IEnumerator<Wait> Loop()
    {
        // The game's record is open from the next frame on. A tap before that would be missing in the record.
        yield return Wait.NextFrame;
        while (Level.state == GameState.Play && Level.move.count >= 0)
            for (var turn = Turn(); turn.MoveNext();) yield return turn.Current;
        yield return Wait.Until(static () => Level.state == GameState.Stop);
        OnLevelStopped();
        AITesterMonitor.Instance.LevelEnd(Level);
        isPlay = false;
        yield return Wait.NextFrame;
        manager.Loop();
    }

    protected virtual void OnLevelStopped() { }

    /// <summary>Stops the player if the board has been idle for too long, or if the level doesn't come to its end.</summary>
    IEnumerator<Wait> Tick()
    {
        while (isPlay)
        {
            if (inputTime > inputMaxTime || totalPlayTime > totalMaxPlayTime)
            {
                Log.Error(GetTimeOutLog());
                manager.Stop();
                yield break;
            }
            totalPlayTime += Time.Delta;
            if (Level.state != GameState.Play || IsIdle()) inputTime += Time.Delta;
            yield return Wait.NextFrame;
        }
    }

    static bool IsIdle() => !BoardManager.Instance.isInputLock
        && !BoardManager.Instance.blocks.Values.Any(static kind => kind.Exists(static block => block.State == BlockObject.BlockState.Drop));

    public string GetTimeOutLog() => (inputTime >= inputMaxTime ? $"Time Out. inputTime : {inputTime}" : $"Time Out. playTime : {totalPlayTime}")
        + $"{Environment.NewLine}\n";

    protected void Move(SlotObject from, SlotObject? to)
    {
        inputTime = 0;
        Act(from, to);
    }

    /// <summary>
    /// Swaps two cells, or taps the first one if there is no other. A swap goes on to its end even if the player is stopped, as
    /// half a swap would block the board for ever.
    /// </summary>
    protected static void Act(SlotObject from, SlotObject? to)
    {
        if (to == null || to == from) from.info.OnClick();
        else HeadlessLevel.Swap(from, to);
    }

    protected static bool IsTaught => Level.TutorialAssistant is { IsActive: true };

    /// <summary>Waits for the next step of the lesson and does what it says. The game leaves out steps that a cascade has spoilt.</summary>
    protected IEnumerator<Wait> FollowLesson()
    {
        yield return Wait.Until(static () => Level.TutorialAssistant!.CurrentTutorial != null || !IsTaught || Level.state != GameState.Play);
        MoveCurrentTutorial();
    }

    void MoveCurrentTutorial()
    {
        if (Level.TutorialAssistant?.CurrentTutorial is not { } step) return;
        var start = BoardManager.Instance.GetSlot(step.startSlot);
        if (Level.TutorialAssistant.UseTaughtBooster()) inputTime = 0;
        else if (start != null && step.Way is { } way) Move(start, start.connectedSlots[way]);
        else if (start != null && step.type == TutorialInfo.MoveType.N)
        {
            Move(start, null);
            if (start.Blocks[Layer.Block]?.info is { IsCommonBlock: false }) Level.TutorialAssistant.Hide();
        }
        else Level.TutorialAssistant.Hide();
    }

    /// <summary>Logs a warning if a match still lies on the resting board: the rules should have cleared it.</summary>
    protected static void CheckAnyNonmatchedCase()
    {
        if (Level.state == GameState.Play && BoardManager.Instance.slotList.Exists(static cell => cell.GetMatchResult(stableCheck: true) != null))
            Log.Warning("Detected NonMatched Case");
    }
}
