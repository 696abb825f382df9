/*
 * Checks swaps from the touch to the fall of the pieces: which ones stand, go back or are refused,
 * when the move is paid for, and what happens when swaps or checks overlap. Boards are written
 * with the top row first, but cells count from the bottom left, so (2, 1) on the shared board is
 * the R in BYRB. A swap takes several frames; tests that interfere halfway step an exact number of
 * them, and Settle lets the rest play out.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class SwapTests : BoardTest
{
    static readonly string[] board = ["GBYP", "RRGB", "BYRB", "YGBY"];

    [Fact]
    public void ASwapThatMatchesStandsAndThePiecesAboveFall()
    {
        Play(board);
        // R and G change places, so row 2 reads RRRB. Once the line is gone, G, B and Y fall one
        // cell, while P stays on the blue piece that was not crushed.
        Swap(2, 1, 2, 2);
        Settle();
        Assert.Equal(["...P", "GBYB", "BYGB", "YGBY"], Rows());
        Assert.Equal(19, Level.move.Count);
    }

    [Fact]
    public void ASwapWithoutAMatchGoesBackAndCostsNothing()
    {
        Play(board);
        Swap(0, 0, 0, 1);
        // The cells exchange their pieces before the swap is taken back, so the bottom row YGBY
        // reads BGBY here.
        Assert.Equal("BGBY", Rows()[3]);
        Settle();
        Assert.Equal(board, Rows());
        Assert.Equal(20, Level.move.Count);
    }

    /// <summary>
    /// Checks two methods that try out a swap without moving anything. One finds all matches and combinations, the other only lines
    /// of three.
    /// </summary>
    [Theory]
    [InlineData("GRG/RBR", true, true)]
    [InlineData("GRG/RBG/RRY", true, false)]
    [InlineData("R2B/B3Y", true, true)]
    [InlineData("RGB/BYG", false, false)]
    public void ATrialTellsWhetherASwapWouldBeAMove(string rows, bool isMove, bool makesLine)
    {
        Play(rows.Split('/'));
        // Takes the top cell of column 1 and the one below it. In GRG/RBG/RRY the trial makes a
        // square of four red pieces, which is a move but no line; in R2B/B3Y the two special
        // pieces satisfy both methods.
        var (a, b) = (Cell(1, Board.map.size.Y - 1), Cell(1, Board.map.size.Y - 2));
        Assert.Equal(isMove, Level.SwapAssistant!.GetSwapInfoWithFakeSwap(a, b) != null);
        Assert.Equal(makesLine, Level.SwapAssistant.GetSwapInfoWithFakeSwapOnlyLowestPriorty(a, b) != null);
        Assert.Equal(rows, string.Join('/', Rows()));
    }

    [Fact]
    public void APieceThatMovesOutOfARefusalKeepsItsSize()
    {
        Play(board);
        Board.isInputLock = true;
        Swap(0, 0, 0, 1);
        Frames(4);
        Board.isInputLock = false;
        Swap(0, 0, 0, 1);
        Settle();
        Assert.Equal(System.Numerics.Vector2.One, Piece(0, 0).resourceObject!.Object.Scale);
    }

    [Fact]
    public void TheMoveIsSpentWhenThePiecesHaveChangedPlacesAndBeforeTheyAreCrushed()
    {
        Play(board);
        var order = new List<string>();
        Level.AddCustomEvent("ReduceMoves", _ => order.Add("move"));
        Level.AddEvent(InGameManager.EventType.Match, _ => order.Add("match"));
        Swap(2, 1, 2, 2);
        // After nine frames neither event has come, after eleven both have, so a change to the
        // length of a swap breaks these counts.
        Frames(9);
        Assert.Empty(order);
        Frames(2);
        Assert.Equal(["move", "match"], order);
    }

    [Fact]
    public void AMoveThatMatchesOnBothSidesCrushesBoth()
    {
        Play(["RRG", "GGR"]);
        Swap(2, 0, 2, 1);
        Settle();
        Assert.Equal(["...", "..."], Rows());
    }

    /// <summary>
    /// Each refusal is an action, because it needs the board that Play builds inside the test. The
    /// last four try the swap that would otherwise match, so only the refusal can keep their rows
    /// unchanged.
    /// </summary>
    public static TheoryData<string, Action> Refusals => new()
    {
        { "diagonal", () => Swap(2, 1, 3, 2) },
        { "far", () => Swap(2, 1, 0, 1) },
        { "input locked", () => { Board.isInputLock = true; Swap(2, 1, 2, 2); } },
        { "not yet shown", () => { Level.SwapAssistant!.isBoardInitialized = false; Swap(2, 1, 2, 2); } },
        { "lost", () => { Level.state = InGameManager.GameState.Fail; Swap(2, 1, 2, 2); } },
        { "busy", () => { Cell(2, 2).SetState(SlotObject.SlotState.Transform, isMatchInvoke: false); Swap(2, 1, 2, 2); } },
    };

    [Theory]
    [MemberData(nameof(Refusals))]
    public void ARefusedSwapChangesNothing(string why, Action swap)
    {
        Play(board);
        swap();
        Frames(30);
        Assert.True(board.SequenceEqual(Rows()), why);
        Assert.Equal(20, Level.move.Count);
    }

    [Fact]
    public void ADragSwapsOnceAndATouchOfALockedBoardIsForgotten()
    {
        Play(board);
        Board.isInputLock = true;
        Drag((2, 1), (2, 2));
        Assert.Equal(board, Rows());
        Board.isInputLock = false;
        Drag((2, 1), (2, 2), (2, 3));
        Settle();
        Assert.Equal(19, Level.move.Count);
        Assert.Equal("...P", Rows()[0]);
    }

    /// <summary>On a slow machine the whole flick falls into one frame.</summary>
    [Fact]
    public void AFlickBetweenTwoFramesSwapsTheFirstCellItReached()
    {
        Play(board);
        Flick((2, 1), (2, 2), (2, 3));
        Settle();
        Assert.Equal(19, Level.move.Count);
        Assert.Equal("...P", Rows()[0]);
    }

    [Fact]
    public void APieceThatGoesOffHearsNoSecondTap()
    {
        Play(["GBYP", "4RGB", "BYRB"]);
        for (int i = 0; i < 3; i++)
        {
            Cell(0, 1).info.OnClick();
            Frames(10);
        }
        Settle();
        Assert.Equal(19, Level.move.Count);
    }

    /// <summary>Each swap completes a column of its own. The red row below needs both.</summary>
    [Fact]
    public void TwoSwapsAtOnceMatchWhatTheyFormTogether()
    {
        Play(["YBG", "YPG", "RBR", "YRG"]);
        // This swap completes YYY in column 0 and the next one GGG in column 2. Each leaves a red
        // piece in the bottom row, which then reads RRR.
        Swap(0, 0, 0, 1);
        Swap(2, 0, 2, 1);
        Settle();
        Assert.DoesNotContain("R", Picture());
    }

    /// <summary>Four blue pieces lie in a row, and a swap puts three more in a row below them. Both rows must match.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAShapeLeavesOverMatchesByItself(bool byTheBoard)
    {
        // After the swap row 1 ends in BBB and touches the row of four above it in column 3.
        // Whatever the first shape does not take of these seven pieces must still be crushed.
        Play(["BBBBPY", "YPGBGB", "PYPYBY"]);
        if (byTheBoard) Board.Run(Level.SwapAssistant!.SwapByForce(Cell(4, 0), Cell(4, 1)));
        else Swap(4, 0, 4, 1);
        Settle();
        Assert.DoesNotContain("B", Picture());
    }

    /// <summary>
    /// The lower piece leaves the check for a match to the piece above, which has the same colour. That piece is moved away before
    /// it can check. The line below must still match.
    /// </summary>
    [Fact]
    public void APieceThatFallsOnLeavesNoLineBehind()
    {
        Play(["BP", "BG", "BY", "BR"]);
        var (below, above) = (Cell(0, 2).Blocks[Layer.Block]!, Cell(0, 3).Blocks[Layer.Block]!);
        Level.MatchAssistant!.MatchBlock(below, Global.MatchDelay, true);
        Frames(6);
        Level.MatchAssistant.MatchBlock(above, Global.MatchDelay, true);
        Frames(1);
        SwapAssistant.SwapBlocks(Cell(0, 3), Cell(1, 3), [above], [Cell(1, 3).Blocks[Layer.Block]!]);
        Settle();
        // Column 0 held four blue pieces. One now stands in column 1, and the three below it must
        // be gone.
        Assert.Single(Picture(), letter => letter == 'B');
    }
}
