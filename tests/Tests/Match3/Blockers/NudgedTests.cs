/*
 * Checks which blocks give way to a crush beside them, which need a direct hit, and how frogs and
 * liquorice behave. The first tests crush a cell directly on a board of two cells. The frog tests
 * play real moves with Swap or Drag, since a frog leaps only after a move that counts, and the
 * order of blast, leap and goal is what they check.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Blocks that break when one piece beside them is crushed, and blocks that this doesn't hurt.</summary>
public class NudgedTests : BoardTest
{
    /// <summary>What is left of a block after a piece beside it was crushed, and after a direct hit.</summary>
    [Theory]
    [InlineData("O4:", "", "")]
    [InlineData("O12:", "", "")]
    [InlineData("O29:", "", "")]
    [InlineData("O15:", "O15:", "")]
    [InlineData("O7:2", "O7:2", "O7:1")]
    [InlineData("O47:2", "O47:2", "O47:1")]
    [InlineData("O47:1", "", "")]
    public void SomeBreakBesideAMatchAndSomeOnlyByADirectHit(string kind, string afterNear, string afterDirect)
    {
        // Each round starts on a fresh board. The near round crushes the piece in cell 1, the
        // direct one the block in cell 0 with nearCrush off. O47:2 is untouched by the first and
        // falls to 1 by the second, while O47:1 goes either way and leaves an empty string.
        foreach (bool direct in new[] { false, true })
        {
            PlayRecord(2, 1, $"{kind},N:R", drops: "N:R:1:-1:0");
            Cell(direct ? 0 : 1, 0).info.OnCrush(new(null, nearCrush: !direct));
            Frames(20);
            Assert.Equal(direct ? afterDirect : afterNear, Cell(0, 0).Blocks[Layer.Block]?.info is { } left ? BlockKey.ToString(left) : "");
        }
    }

    /// <summary>If nothing shook, the player would think that the match had been in vain.</summary>
    [Theory]
    [InlineData("O15:")]
    [InlineData("O7:2")]
    [InlineData("O47:2")]
    public void WhatAMatchCantHurtShakes(string kind)
    {
        PlayRecord(2, 1, $"{kind},N:R", drops: "N:R:1:-1:0");
        Cell(1, 0).info.OnCrush(new(null, nearCrush: true));
        var seen = new HashSet<string>();
        // The state is read after every single frame, as the shake may be over again by the last
        // one.
        for (int i = 0; i < 20; i++)
        {
            Frames(1);
            seen.Add(Cell(0, 0).Blocks[Layer.Block]!.resourceObject!.Animator!.StateName());
        }
        Assert.Contains(seen, state => state.StartsWith("Interact", StringComparison.Ordinal));
    }

    [Fact]
    public void AFrogChangesPlacesAfterEachMoveThatCounts()
    {
        Play(["GYPBYB", "YRRBRY", "GYBYPG", "PGYPBP"]);
        Replace(5, 0, "O29:");
        // This swap makes no line, so the frog must stay in the corner. The later one brings three
        // red pieces together and counts as a move.
        Swap(0, 0, 1, 0);
        Settle();
        // A frog is written as its number, two characters long, so the text of the last cell runs
        // from index 5 to the end.
        Assert.Equal("29", Rows()[3][5..]);

        Swap(3, 2, 4, 2);
        Frames(60);
        Assert.NotEqual("29", Rows()[3][5..]);
        Assert.Single(Board.GetBlocks(new("O29"), isSearchableCheck: true));
    }

    [Fact]
    public void AMatchBesideAFrogHitsItBeforeItCanGetAway()
    {
        Play(["GYPB", "RRBR", "GYPY", "YGBG"], "O29::1");
        Replace(1, 1, "O29:");
        // The swap completes a red line in the row above the frog, with one of its pieces right
        // over it.
        Swap(2, 2, 3, 2);
        Settle();
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }

    /// <summary>
    /// The player taps a bomb or rocket near a frog. The frog must not jump away before the blast reaches it. On the last move, the
    /// frog must still count for the goal.
    /// </summary>
    [Theory]
    [InlineData("GYPBYPB,YG3FGYP,YPBYPBG", 20)]
    [InlineData("GYPBYPB,YG-BGPF,YPBYPBG", 20)]
    [InlineData("GYPB####,YG3B#F##,YPBY####", 1)]
    public void WhatATapSetsOffReachesTheFrogBeforeItCanGetAway(string rows, int moves)
    {
        Play(rows.Split(','), "O29::1", moves);
        // A drag with a single cell is a tap. In the third case boxes enclose the frog and the tap
        // is the only move, so the goal can't be reached later.
        Drag((2, 1));
        Settle();
        Frames(60);
        Assert.Equal(InGameManager.GameState.Stop, Level.state);
        Assert.True(Level.isSuccess);
    }

    [Fact]
    public void AHelicopterWaitsForAFrogInTheAir()
    {
        Play(["GYPBYPB", "YGRFGYP", "RPRYPBG", "YRGPBPB"], "O29::1");
        // The red line forms in the row below the frog but doesn't touch it, so the move makes it
        // leap unharmed.
        Swap(1, 0, 1, 1);
        var frog = (Block_ChocolateFrog)Piece(3, 2).info!;
        // The helicopter has to start while the frog is in the air, so the loop stops at the first
        // such frame and fails after 200 without a leap.
        for (int frame = 0; !frog.IsLeaping; frame++)
        {
            Assert.True(frame < 200, "the frog stays");
            Frames(1);
        }
        Board.CreateActivate((0, 0), Activates.Special_2x2);
        Settle();
        Frames(60);
        Assert.True(Level.isSuccess);
    }

    [Fact]
    public void AFrogWithoutAPieceBesideItMelts()
    {
        Play(["GYPBP", "RRBR#", "GYP#Y", "YGBG#"], "O29::1");
        Replace(4, 1, "O29:");
        int told = 0;
        // The listener must be in place before the swap. The frog has boxes on three sides and the
        // board's edge on the fourth, so it melts, which is told once and also counts for the
        // goal.
        Level.AddCustomEvent("chocoFrogDespawn", _ => told++);
        Swap(2, 2, 3, 2);
        Settle();
        Assert.Equal((1, InGameManager.GameState.Success), (told, Level.state));
    }

    [Fact]
    public void LiquoriceGrowsShorterByItsFarEndWhereverItIsHit()
    {
        PlayRecord(3, 1, "O13:R_3,,", drops: "N:R:1:-1:0", missions: "O13::1");
        foreach (int left in new[] { 2, 1, 0 })
        {
            // Two crushes without a frame between them take only one piece off. The liquorice
            // shrinks from 3 cells to 2, 1 and 0, and the cell that is hit is the last to become
            // empty.
            Cell(0, 0).info.OnCrush(new(null));
            Cell(0, 0).info.OnCrush(new(null));
            Frames(30);
            Assert.Equal(left, Board.slotList.Count(cell => !cell.IsSlotEmpty()));
            Assert.Equal(left == 0, Cell(0, 0).IsSlotEmpty());
        }
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }
}
