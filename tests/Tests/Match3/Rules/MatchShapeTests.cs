/*
 * Checks how red pieces are recognised as a shape and what becomes of the cells that take part.
 * One test asks a cell directly for its match, another builds each hintable layout and looks for
 * it among the hints, and the last two watch cells that are locked for a while. Boards are written
 * with the top row first, while y counts from the bottom.
 */
using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3;

public class MatchShapeTests : BoardTest
{
    /// <summary>The shape found from a cell of red pieces: what it makes, where, and how many pieces it takes.</summary>
    [Theory]
    [InlineData("RRRRR/GGRYY/YYRGG", 2, 2, "S4: (2, 2) 8")]
    [InlineData("R/R/R/R/R", 0, 0, "S4: (0, 0) 5")]
    [InlineData("GRG/GRY/RRR", 1, 1, "S3: (1, 0) 5")]
    [InlineData("RYG/RGY/RRR", 0, 2, "S3: (0, 0) 5")]
    [InlineData("RRRR", 2, 0, "S1:V (2, 0) 4")]
    [InlineData("R/R/R/R", 0, 1, "S1:H (0, 1) 4")]
    [InlineData("RRG/RRR", 1, 1, "S2: start 5")]
    [InlineData("RRG/RRG/GRG", 1, 0, "S2: (0, 1) 5")]
    [InlineData("GRG/RRR", 0, 0, "crush 3")]
    [InlineData("GRG/GRG/RRG", 0, 0, "none")]
    [InlineData("RRG/GRR", 0, 1, "none")]
    public void TheBestShapeWins(string board, int x, int y, string expected)
    {
        Play(board.Split('/'));
        Assert.Equal(expected, Text(Cell(x, y).GetMatchResult(stableCheck: true)));
    }

    /// <summary>
    /// A match without a blockID only crushes. A null pivot prints as start, which keeps it apart
    /// from a pivot that happens to be the start cell, as for RRRR at (2, 0).
    /// </summary>
    static string Text(Match.Result? match) => match switch
    {
        null => "none",
        { blockID: null } => $"crush {match.targetSlots.Count}",
        _ => $"{match.blockID}:{match.blockParam} {match.pivotSlot?.index.ToString() ?? "start"} {match.targetSlots.Count}",
    };

    /// <summary>
    /// Nothing matches on the board except the red pieces, which are one move away from a shape. The hints must find that shape.
    /// </summary>
    [Fact]
    public void EachShapeHasItsRankAndIsOneSwapAwayFromItsLayouts()
    {
        var shapes = Global.GetAllTypeMatches();
        Assert.Equal(MatchPriortyData.List.Count, shapes.Count);
        foreach (var shape in shapes)
            foreach (var layout in shape.HintablePosition())
            {
                GameLoop.Reset();
                Int2[] red = [(4, 4), .. layout.Select(offset => new Int2(4, 4) + offset)];
                // The filler moves on by one colour per column and two per row: the top row reads
                // GBYPGBYPG and the next YPGBYPGBY, so no filler piece has a neighbour of its own
                // colour.
                Play([.. Enumerable.Range(0, 9).Select(row => string.Concat(Enumerable.Range(0, 9)
                    .Select(x => red.Contains((x, 8 - row)) ? 'R' : "GBYP"[(x + 2 * row) % 4])))]);
                Assert.True(Level.HintAssistant!.GetHintList().hints.Exists(hint => hint.match.priority == MatchPriortyData.GetMatchPriority(shape)
                    && hint.match.targetBlocks.TrueForAll(piece => piece.info!.Parameter == "R")), $"{shape.MatchID}\n{Picture()}");
            }
    }

    [Fact]
    public void AMergeThatTheBoardRefusesLetsGoOfItsCells()
    {
        BoardTemplates.Container.blocks[typeof(Lid)] = BoardTemplates.Container.blocks[typeof(Block_Box)];
        Play(["GRGG", "RYRR"]);
        Swap(1, 0, 1, 1);
        Frames(16);
        // The swap has lined up RRRR, which is merging when the lid takes the cell (1, 0). The top
        // row can fall down whole only if all four cells are free again.
        Assert.NotNull(Board.CreateBlock((1, 0), new Lid(), reduceDropInfo: false));
        Settle();
        Assert.Equal("..../GYGG", string.Join('/', Rows()));
    }

    [Fact]
    public void ACellIsCheckedWhenItsLastLockIsReleased()
    {
        Play(["RRR"]);
        Cell(1, 0).SetState(SlotObject.SlotState.Transform);
        Cell(1, 0).SetState(SlotObject.SlotState.Transform);
        Cell(1, 0).SetState(SlotObject.SlotState.Normal);
        // Two locks need two releases, so the line must still stand after the first.
        Frames(15);
        Assert.Equal("RRR", Rows()[0]);
        Cell(1, 0).SetState(SlotObject.SlotState.Normal);
        Frames(15);
        Assert.Equal("...", Rows()[0]);
    }
}
