/*
 * Checks when a board counts as out of moves, what a shuffle may change, and when the level is
 * lost because no shuffle can help. Apart from two tests that start Shuffle by hand, the board is
 * left to shuffle by itself while frames pass. A shuffle locks the input and must release it
 * again, and it rearranges the pieces without replacing them.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class ShuffleTests : BoardTest
{
    /// <summary>
    /// Sorting drops the places and keeps the pieces, so equal results mean that nothing was added,
    /// lost or recoloured.
    /// </summary>
    static string Sorted() => string.Concat(string.Concat(Rows()).Order());

    [Theory]
    [InlineData("RGBY/BYRG/RGBY/BYRG")]
    [InlineData("RGBY/BY-G/RGBY/BYRG")]
    [InlineData("RGBY/BYRG/R#BY/BYRG")]
    public void ADeadBoardGetsAMoveButNoMatch(string rows)
    {
        Play(rows.Split('/'));
        Assert.True(Level.ShuffleAssistant!.IsNeedShuffle());
        var pieces = Sorted();
        Settle();
        Assert.False(Level.ShuffleAssistant.IsNeedShuffle());
        Assert.Equal(pieces, Sorted());
        Assert.Equal(InGameManager.GameState.Play, Level.state);
        Assert.False(Board.isInputLock);
        // In these boards - stands at (2, 2) and # at (1, 1), and both must keep their places. The
        // index 3 - y turns a height into a row counted from the top.
        foreach (var (x, y) in new[] { (2, 2), (1, 1) })
            if ("-#".Contains(rows.Split('/')[3 - y][x])) Assert.Equal(rows.Split('/')[3 - y][x], Rows()[3 - y][x]);
    }

    /// <summary>
    /// The only possible match needs the green piece swapped with the red piece on its right. A rope on either piece forbids this
    /// move, so the board must be shuffled.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(2)]
    public void AMoveThatARopeForbidsIsNone(int tied)
    {
        Play(["RRGR", "BYBY", "GRGR"]);
        Assert.False(Level.ShuffleAssistant!.IsNeedShuffle());
        Board.CreateBlock((tied, 2), new("O17", "1"));
        Assert.True(Level.ShuffleAssistant.IsNeedShuffle());
        Settle();
        Assert.False(Level.ShuffleAssistant.IsNeedShuffle());
    }

    [Fact]
    public void TwoSpecialPiecesSideBySideAreAMove()
    {
        Play(["RGBY", "B-|G", "RGBY", "BYRG"]);
        var before = Rows();
        Settle();
        Frames(120);
        // A lone special piece does not spare a board the shuffle, as the case with BY-G shows.
        // Two side by side do, so the rows must stay as they were.
        Assert.Equal(before, Rows());
        Assert.Equal(InGameManager.GameState.Play, Level.state);
    }

    [Theory]
    [InlineData(InGameManager.GameState.Play, false)]
    [InlineData(InGameManager.GameState.Success, true)]
    public void TooFewPiecesOfEachColourLoseTheLevelUnlessItIsWon(InGameManager.GameState state, bool won)
    {
        // Two pieces of each colour cannot form a line of three, however they are shuffled.
        Play(["RGB", "BRG"]);
        if (state != InGameManager.GameState.Play) Level.SetState(state);
        Frames(180);
        Assert.Equal(InGameManager.GameState.Stop, Level.state);
        Assert.Equal(won, Level.isSuccess);
    }

    /// <summary>The player is offered more moves unless the board is stuck.</summary>
    [Theory]
    [InlineData("RGB/BRG", true)]
    [InlineData("RGB/B-G", false)]
    [InlineData("RGBY/BYRG/RGBY/BYRG", false)]
    [InlineData("RRGR/BYBY/GRGR", false)]
    public void ABoardIsStuckWhenNeitherAMoveNorAShuffleHelps(string rows, bool isStuck)
    {
        Play(rows.Split('/'));
        // RGB/B-G has too few pieces of any colour for a line as well, but its special piece keeps
        // it from being stuck.
        Assert.Equal(isStuck, Level.ShuffleAssistant!.IsStuck());
        Frames(180);
        Assert.Equal(isStuck, Level.state == InGameManager.GameState.Stop);
    }

    [Fact]
    public void AShuffleThatCannotAvoidLinesEndsAndCrushesThem()
    {
        Play(["RRRR", "RRRR", "RRRR"]);
        Level.Run(Level.ShuffleAssistant!.Shuffle(checkException: false, checkMatchCase: true));
        Frames(1);
        Assert.True(Board.isInputLock);
        Frames(300);
        Assert.False(Board.isInputLock);
        Assert.True(Board.GetBlocks(new("N"), isSearchableCheck: false).Count < 12);
    }

    [Fact]
    public void APieceThatGoesDuringAShuffleLeavesAFreeCell()
    {
        Play(["RGBY", "BYRG", "RGBY", "BYRG"]);
        Board.Run(Level.ShuffleAssistant!.Shuffle(checkException: false, checkMatchCase: true));
        Frames(20);
        Piece(1, 1).Delete(isActivateCollect: false);
        Settle();
    }
}
