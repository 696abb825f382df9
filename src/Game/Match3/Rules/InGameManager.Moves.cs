/*
 * Sets up the counters for moves or time and fails the level when the limiting one runs out.
 * InitializeGame calls InitializeGameMode while the state is still Stop, so the timer routine
 * idles until play begins. ReduceMoves, registered there for Swap and Click, takes off moves, and
 * TimeTickRoutine takes off seconds.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Spending moves and time.</summary>
public partial class InGameManager
{
    const int LevelSeconds = 60;

    public virtual void InitializeGameMode(GameMode mode, MapData data)
    {
        if (gameMode == GameMode.MoveLimit)
        {
            move = new(data.moves, OnMoveChanged);
            OnMoveChanged();
            return;
        }
        // OnMoveChanged isn't passed here, so running out of moves doesn't fail these levels.
        move = new(data.moves, null);
        if (gameMode != GameMode.TimeLimit) return;
        time = new(LevelSeconds, OnTimeChanged);
        OnTimeChanged();
        RunInLevel(TimeTickRoutine());
    }

    public virtual void OnMoveChanged()
    {
        if (gameMode == GameMode.MoveLimit) ModePanel?.UpdateState(Math.Max(0, move.Count));
        if (move.Count <= 0 && state is not (GameState.Success or GameState.Stop)) SetState(GameState.Fail);
    }

    public virtual void OnTimeChanged()
    {
        if (gameMode == GameMode.TimeLimit) ModePanel?.UpdateState(time.Value);
        if (time.Value < 1 && state == GameState.Play) SetState(GameState.Fail);
    }

    /// <summary>Counts a swap or a tap as a move, if it changed anything. In a level without a limit, no move is taken off.</summary>
    public virtual void ReduceMoves(EventInfo info)
    {
        if (!info.isSuccess) return;
        InvokeCustomEvent("MoveStart", "");
        if (gameMode != GameMode.NoLimit) move.Count--;
        move.Total++;
        InvokeCustomEvent("ReduceMoves", "");
    }

    IEnumerator<Wait> TimeTickRoutine()
    {
        while (state != GameState.Play) yield return Wait.NextFrame;
        // The first second goes at once: 60 becomes 59 as play starts, and 0 comes 59 waits later.
        while (time.Value >= 1 && state == GameState.Play)
        {
            time.Value--;
            yield return Wait.Seconds(1);
        }
    }
}
