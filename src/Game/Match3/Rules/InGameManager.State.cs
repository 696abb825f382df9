using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The states of a level: from play to success or failure, and to the stop once the board has settled.</summary>
public partial class InGameManager
{
    /// <summary>Changes the state. What the last move set off can still win a lost level. A won level can't be lost any more.</summary>
    public void SetState(GameState state)
    {
        if (state == GameState.Fail && isSuccess) return;
        this.state = state;
        switch (state)
        {
            case GameState.Play:
                BoardManager.Instance.isInputLock = false;
                isGameStopChecking = false;
                break;
            case GameState.Success or GameState.Fail:
                isSuccess = state == GameState.Success;
                if (!isGameStopChecking) RunInLevel(GameStopChecker());
                break;
            case GameState.Stop:
                if (isSuccess) OnGameClear();
                else OnGameOver();
                break;
        }
        InvokeEvent(EventType.StateChange, new());
    }

    /// <summary>
    /// Ends the level because the player leaves it. It is neither won nor lost, and nothing that still happens on the board
    /// changes that.
    /// </summary>
    public void Abandon()
    {
        StopLevelRoutines();
        isSuccess = false;
        state = GameState.Stop;
        BoardManager.Instance.isInputLock = true;
        InvokeEvent(EventType.StateChange, new());
    }

    IEnumerator<Wait> GameStopChecker()
    {
        isGameStopChecking = true;
        BoardManager.Instance.isInputLock = true;
        yield return Wait.Seconds(Global.SwapDuration);
        while (!IsGameStoppable()) yield return Wait.NextFrame;
        yield return Wait.Seconds(0.25f);
        SetState(GameState.Stop);
    }

    /// <summary>
    /// Whether everything has come to rest: no icon flies, no activation, booster or frog is at work, and no block moves.
    /// </summary>
    public virtual bool IsGameStoppable()
    {
        foreach (int flights in collectAnimationList.Values)
            if (flights > 0) return false;
        var board = BoardManager.Instance;
        return board.workingActivates.Count == 0 && board.workingBoosters.Count == 0 && board.leapers.Count == 0 && board.IsBoardStable();
    }
}
