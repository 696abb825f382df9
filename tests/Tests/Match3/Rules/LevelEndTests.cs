/*
 * Checks how a level reaches its end: through its last cascade, a win, a restart, and the show for
 * unspent moves. Each test builds a small board with Play, changes the state or makes a swap, then
 * steps frames, since the end comes from work that is spread over many frames. Play has to come
 * first, because Level and Board are used straight after it.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class LevelEndTests : BoardTest
{
    /// <summary>
    /// The only move crushes green pieces. Then blue pieces fall into a line, which is crushed after the moves have run out.
    /// </summary>
    static readonly string[] cascade = ["YBBP", "GGRB", "PYGY", "YRPR"];

    [Theory]
    [InlineData("N:B:3", true)]
    [InlineData("N:G:3,N:B:3", true)]
    [InlineData("N:B:4", false)]
    [InlineData("N:Y:1", false)]
    public void TheLastMovesCascadeMayStillWin(string missions, bool won)
    {
        Play(cascade, missions, moves: 1);
        var states = new List<InGameManager.GameState>();
        Level.AddEvent(InGameManager.EventType.StateChange, _ => states.Add(Level.state));
        // The swap makes row 2 read GGGB. When the greens go, row 3 falls beside the remaining
        // blue piece and gives YBBB, so three green and three blue pieces are crushed and no
        // yellow one: N:B:3 is met, N:B:4 is not.
        Swap(2, 2, 2, 1);
        Frames(400);
        Assert.Equal(InGameManager.GameState.Fail, states[0]);
        Assert.Equal(InGameManager.GameState.Stop, Level.state);
        Assert.Equal(won, Level.isSuccess);
        Assert.Single(states, InGameManager.GameState.Stop);
    }

    /// <summary>Nothing on this board can ever make a line.</summary>
    [Fact]
    public void AWonLevelStaysWonThoughItsBoardIsDead()
    {
        Play(["RG", "BY"]);
        Level.SetState(InGameManager.GameState.Success);
        Level.ShuffleAssistant!.Run(Level.ShuffleAssistant.Shuffle(checkException: true, checkMatchCase: true));
        Frames(60);
        Assert.Equal((InGameManager.GameState.Stop, true), (Level.state, Level.isSuccess));
    }

    [Theory]
    [InlineData(Booster.Type.Darts)]
    [InlineData(Booster.Type.Roller)]
    [InlineData(Booster.Type.Shuffler)]
    public void ABoosterEndsWithItsLevel(Booster.Type type)
    {
        Play(cascade);
        string before = Picture();
        Board.CreateBooster((2, 1), type);
        Frames(type == Booster.Type.Shuffler ? 60 : 3);
        Level.InitializeGame(Board.map, 1);
        // Set after the restart, so that leftover work of the old booster would show itself by
        // releasing the lock.
        Board.isInputLock = true;
        Frames(400);
        Assert.Equal(before, Picture());
        Assert.True(Board.isInputLock);
        Assert.Empty(Board.workingBoosters);
    }

    [Fact]
    public void ADriverCanWaitForTheMovesThatAreLeft()
    {
        Play(["RGBYPRGB", "YPRGBYPR", "RGBYPRGB"], moves: 2);
        Level.state = InGameManager.GameState.Stop;
        var end = Level.Run(Level.CreateOnSuccessTransform());
        Frames(60);
        Assert.False(end.IsDone);
        for (int i = 0; i < 900 && !end.IsDone; i++) Frames(1);
        Assert.True(end.IsDone && Board.IsBoardStable());
        Assert.Empty(Board.GetSpecialBlocks());
        // The board starts with 3 x 8 = 24 pieces, so any other count shows that the unspent moves
        // have changed it.
        Assert.NotEqual(24, Board.GetBlocks().Count);
    }

    [Fact]
    public void AnEarlierLevelDoesNotEndTheNext()
    {
        Play(["GRG", "RGR"]);
        Level.SetState(InGameManager.GameState.Fail);
        Frames(5);
        Level.InitializeGame(Board.map, 1);
        Frames(60);
        Assert.Equal(InGameManager.GameState.Play, Level.state);
        Assert.Equal(6, Board.GetBlocks().Count(block => block.Object.IsRunning));
    }
}
