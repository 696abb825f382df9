/*
 * Checks the path from a level written by hand to its compact record, and from there to a running
 * board. LevelTextFile.Parse does the translation, and most tests compare its output or the line
 * and words of its refusal. One sample text serves both the full translation and the faults, which
 * are made by replacing a piece of it. Later tests write small levels around a block of two by two
 * cells to check goals that ask for all, and ShippingCheck's count of what a level can bring.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3.Levels;

/// <summary>Level files as people write them: the board as a picture in text, and words for all else.</summary>
public class LevelTextTests : BoardTest
{
    const string Text = """
        # A small one with everything.
        moves       12, 10
        difficulty  super hard
        colours     red, green 4, blue
        drops       vase 2 weight 3 at most 5
        goals       red 20, box all, vase 6, wedding photo frame 1

        legend
          #  box 3 on grass 1
          v  vase 1
          F  wedding photo frame 3
          s  piece, source

        board
            . .
          r # F F
          v   F F
          . s | .

        teach Swap at 0.75
            . .
          > * . .
          .   . .
          . . . .
        """;

    [Fact]
    public void PictureAndWordsBecomeTheRecord()
    {
        var record = LevelTextFile.Parse(7, Text);

        Assert.Equal((7, 12, 10, 2, 4, 4), (record.id, record.moves, record.moves_b, record.difficulty, record.board!.width, record.board.height));
        // Cells run up each column from the left, while the picture runs down from the top. The
        // first column is therefore N, N, N and a hole, and the third begins with the T drawn as
        // "|".
        Assert.Equal("N,N,N,,N,,N,N,T,N,N,N,N,N,N,", record.board.slots);
        // The photo frame fills four cells of the picture but is written once, at its lower left
        // cell (2, 1).
        Assert.Equal(",O9:1,N:R,,,,F1:1|O1:3,,,O21:3,,,,,,", record.board.blocks);
        // A colour without a number gets weight 10 and no limit. The vase has weight 3, a count of
        // 5 and no first flag.
        Assert.Equal("N:R:10:-1:1,N:G:4:-1:1,N:B:10:-1:1,O9:2:3:5:0", record.board.globalGenerates);
        const string keys = "-N:R-N:G-N:B-O9:2";
        // Pieces enter at the top cell of each column, which is (0, 2) and (3, 2) where the
        // corners are holes, and also at (1, 0), where the legend's "s" marks a source.
        Assert.Equal(string.Join(',', new[] { "0:2", "1:0", "1:3", "2:3", "3:2" }.Select(place => place + keys)), record.board.generates);
        // Six vases are the most that can be asked for: one stands on the board and at most five
        // drop in.
        Assert.Equal("N:R:20,O1::1,O9::6,O21::1", record.missions);
        Assert.Equal("1,2:0,2-0,2-R-Swap-0.75", record.tutorials);
    }

    [Theory]
    [InlineData("moves       12", "moves       many", 2, "many")]
    [InlineData("moves       12", "moves       12, 11", 2, "trials")]
    [InlineData("blue\n", "red\n", 4, "twice")]
    [InlineData("vase 2 weight", "vase weight", 5, "vase 2")]
    [InlineData("vase 6", "vase 7", 6, "there are 6")]
    [InlineData("vase 6", "red 3", 6, "two goals")]
    [InlineData("goals", "gaols", 6, "gaols")]
    [InlineData("box 3 on", "box x on", 9, "box 1")]
    [InlineData("box 3 on", "vase 1 on box 3 on", 9, "one layer")]
    [InlineData("box 3 on", "color potion RGX on", 9, "'X'")]
    [InlineData("vase 1", "liquorice D_2", 17, "left or down")]
    [InlineData("box all", "sun flower box all", 6, "no goal")]
    [InlineData("box all", "chick all", 6, "there are none")]
    [InlineData("box all", "green all", 6, "no end")]
    [InlineData("  v   F F", "  v   F .", 17, "covers 4 cells")]
    [InlineData("r # F F", "r ? F F", 16, "'?'")]
    [InlineData("v   F F\n  . s", "|   F F\n  . .", 18, "column 2")]
    [InlineData("r # F F", "r  #F F", 16, "columns")]
    [InlineData("> *", "< *", 22, "no cell")]
    [InlineData("  .   . .\n", "  . . . .\n", 20, "shape")]
    public void AFaultIsRefusedWithItsLine(string right, string wrong, int line, string about)
    {
        // If the sample no longer held this piece, the replacement would do nothing and the text
        // would parse without a fault.
        Assert.Contains(right, Text);
        var refused = Assert.Throws<LevelTextException>(() => LevelTextFile.Parse(7, Text.Replace(right, wrong)));

        Assert.Equal(line, refused.Line);
        Assert.Contains(about, refused.Message);
    }

    /// <summary>
    /// The thing fills two by two cells, as one large block or as four small ones. A goal for all of it must ask for as many as the
    /// thing holds.
    /// </summary>
    [Theory]
    [InlineData("wedding photo frame 3", "wedding photo frame", "O21::1")]
    [InlineData("icecream refrigerator 11", "icecream refrigerator", "O41::10")]
    [InlineData("near crush multi 3", "near crush multi", "O5::3")]
    [InlineData("sun flower box 11", "sun flower", "O37::14")]
    [InlineData("tool box 4", "tool box", "O11::4")]
    [InlineData("color potion RRGB", "color potion", "O8::4")]
    [InlineData("bulb box 4", "bulb box", "O43::4")]
    [InlineData("color box B2", "color box", "O2::4")]
    [InlineData("dropable color box G", "dropable color box G", "O28:G:4")]
    [InlineData("rope 2 on red", "rope", "O17::4")]
    [InlineData("slime on red", "slime", "V1::4")]
    [InlineData("honey bottle 4", "slime all, honey bottle", "V1::0,O40::2")]
    public void AGoalForAllCountsWhatThingsHold(string thing, string goal, string record)
    {
        // The thing fills the lower left two by two cells. The photo frame there is one block and
        // gives 1, the rope is four blocks and gives 4.
        var level = $"moves 9\ncolours red, green, blue\ngoals {goal} all\nlegend\n  X {thing}\nboard\n  . . .\n  X X .\n  X X .";
        Assert.Equal(record, LevelTextFile.Parse(1, level).missions);
    }

    /// <summary>
    /// The build refuses a level that brings too few of the pieces that its goals or blocks wait for. The tested block fills four
    /// cells, as two lawn mowers, one fuel bomb, or four toasters, which throw orange pieces. Only red, green and blue pieces fall
    /// in without limit.
    /// </summary>
    [Theory]
    [InlineData("lawn mower R-P-3", "purple at most 6", "red 9", "")]
    [InlineData("lawn mower R-P-3", "purple at most 5", "red 9", "Lawn mower waits for 3 of Purple, there are 2")]
    [InlineData("lawn mower R-P-3", "purple weight 0 at most 6", "red 9", "there are 0")]
    [InlineData("fuel bomb 4", "fuel tank 1 at most 4", "fuel bomb all", "")]
    [InlineData("fuel bomb 4", "fuel tank 1 at most 3", "fuel bomb all", "Fuel bomb waits for 4 of Fuel tank, there are 3")]
    [InlineData("fuel bomb 4", "fuel tank 1 at most 3", "fuel tank all", "")]
    [InlineData("toast 3", "orange weight 0 at most 9", "orange 9", "")]
    [InlineData("toast 3", "orange weight 0 at most 9", "orange 10", "there are 9")]
    [InlineData("toast 3", "vase 1 at most 9", "orange 10", "")]
    public void WhatALevelWaitsForHasToCome(string thing, string drops, string goals, string refused)
    {
        // Two lawn mowers need 3 purple pieces each, so 6 are enough, while 5 leave 2 for the
        // second. With weight 0 none are drawn, whatever the limit. Toasters bring orange even at
        // weight 0, but a limit of 9 in the drops caps them as well.
        var level = $"moves 9\ncolours red, green, blue\ndrops {drops}\ngoals {goals}\nlegend\n  X {thing}\nboard\n  . . .\n  X X .\n  X X .";
        // Catches faults of the parser along with those of the check, so a level that doesn't
        // parse can't pass as accepted.
        var fault = Record.Exception(() => ShippingCheck.Run(LevelTextFile.Parse(1, level)));
        if (refused == "") Assert.Null(fault);
        else Assert.Contains(refused, fault?.Message);
    }

    [Fact]
    public void DifferentThingsStandUnderOneCurtain()
    {
        const string level = """
            moves    9
            colours  red, green, blue
            goals    curtain all, wedding photo frame all

            legend
              c  curtain 3_3_R_8 on red
              F  curtain 3_3_R_8 on wedding photo frame 3

            board
              . . . .
              c F F .
              c F F .
              c c c .
            """;
        // Both signs name the same curtain, and their nine cells together make its three by three.
        // It is written once, at its lower left cell, so the goal for all curtains is 1.
        var record = LevelTextFile.Parse(1, level);
        Assert.Equal("V2::1,O21::1", record.missions);
        Assert.Equal("N:R|V2:3_3_R_8,N:R,N:R,,N:R,O21:3,,,N:R,,,,,,,", record.board!.blocks);

        Start(record);
        Assert.Equal(9, Board.slotList.Count(cell => cell.Blocks[Layer.Overlay] != null));
        // The photo frame takes one cell itself, and its other three hold a Block_Child.
        Assert.Equal(3, Board.slotList.Count(cell => cell.Blocks[Layer.Block]?.info is Block_Child));
    }
}
