using Velmorra.Engine;

namespace Module_3Match;

/// <summary>From play to success or failure, and on to the stop once the board has settled.</summary>
public partial class InGameManager
{
    /// <summary>The last move's cascade may still win a lost level. A won one can't be lost any more, whatever happens on the board.</summary>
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

    /// <summary>The level is left: neither won nor lost, and nothing that still happens on the board can change that.</summary>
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

    /// <summary>No flight in the air, nothing at work, the board at rest.</summary>
    public virtual bool IsGameStoppable()
    {
        foreach (int flights in collectAnimationList.Values)
            if (flights > 0) return false;
        var board = BoardManager.Instance;
        return board.workingActivates.Count == 0 && board.workingBoosters.Count == 0 && board.leapers.Count == 0 && board.IsBoardStable();
    }
}
