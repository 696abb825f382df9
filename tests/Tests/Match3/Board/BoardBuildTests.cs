/*
 * Checks how a board is built: which pieces a seed gives, that a new board is playable, where
 * lines end, and how the tray is drawn. Play builds the shared Board and Level, and the tests then
 * read cells, rows or pixels from them. The seeded test depends on its order of steps, since each
 * one draws from the same random numbers.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Xunit;

namespace Velmorra.Tests.Match3;

public class BoardBuildTests : BoardTest
{
    /// <summary>
    /// "?" is filled at random, a space is a hole, and the "." under "T" starts empty, so that it
    /// can only be filled by a fall.
    /// </summary>
    static readonly string[] open = ["?????? ", "???????", "???T???", "???.???", "???????", " ??????"];

    [Fact]
    public void ASeedGivesOneBoardAndOneRefill()
    {
        Play(open, seed: 42, refill: true);
        Assert.Equal(["RBGPGB ", "RRPPBGB", "YGPTPPG", "RBR.PRY", "BYPGGBR", " PGGYGR"], Rows());
        Settle();
        Assert.Equal(["RBRGBG ", "RRYPBGB", "YGRTPPG", "RBRPPRY", "BYPGGBR", " PGGYGR"], Rows());
        var hint = Level.HintAssistant!.GetHintList().Get()!;
        Board.Run(Level.SwapAssistant!.Swap(hint.fromSlot, hint.toSlot));
        Settle();
        Assert.Equal(["PRRGBG ", "RBPPBGB", "YGYTPPG", "RB3PPRY", "BYPGGBR", " PGGYGR"], Rows());
        // The next random number shows whether a different count of numbers was drawn, even where
        // the rows came out the same.
        Assert.Equal(499, KTRandom.GetUniversalRandomValue(0, 1000));
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void ANewBoardHasAMoveButNoMatch(int seed)
    {
        Play(open, seed: seed, refill: true);
        Assert.All(Board.slotList, cell => Assert.Null(cell.GetMatchResult(stableCheck: false)));
        Assert.False(Level.ShuffleAssistant!.IsNeedShuffle());
        Assert.Null(Cell(3, 2).Blocks[Layer.Block]);
    }

    /// <summary>
    /// In "R GBY" the hole is at 1. From 3, the line to the left ends at 2, the one to the right at
    /// the edge, 4, and without a direction it stays at 3.
    /// </summary>
    [Theory]
    [InlineData(Direction.Left, 2)]
    [InlineData(Direction.Right, 4)]
    [InlineData(Direction.None, 3)]
    public void ALineEndsBeforeTheFirstHole(Direction way, int x)
    {
        Play(["R GBY"]);
        Assert.Equal(x, Board.GetSlotEndOfLine((3, 0), way)?.index.X);
    }

    /// <summary>
    /// The tray is the board's background. Its picture is checked at four by four points in each cell, and in the margin around the
    /// cells. "#" is a painted point.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(0.9625f), InlineData(1.4625f)]
    public void TheTrayRunsRoundTheCellsAndIsRoundedInItsCorners(float density)
    {
        Screen.SetDensity(density);
        Play(["R G", "BYR"]);
        var tray = ((SpriteRenderer)Board.slotGroup!.Find("BGSprite")!).Sprite!.Page!;
        // Three cells and a margin cell on each side make five cells of 64 units. Scaling by the
        // width of the picture finds the same points at each density: 60 in the margin cell is 60
        // * Width / 320, and is painted, while 47 is not.
        int[] across = [.. from cell in Enumerable.Range(0, 5) from at in (int[])[4, 17, 47, 60] select (cell * 64 + at) * tray.Width / (5 * 64)];
        Assert.Equal(
            [
                "....................",
                "....................",
                "....................",
                "...######..######...",
                "...######..######...",
                "...######..######...",
                "...##############...",
                "...##############...",
                "...##############...",
                "...##############...",
                "...##############...",
                "...##############...",
                "...##############...",
                "....................",
                "....................",
                "....................",
            ],
            across[..16].Select(y => string.Concat(across.Select(x => tray.Pixels[(y * tray.Width + x) * 4 + 3] > 127 ? '#' : '.'))));
    }
}
