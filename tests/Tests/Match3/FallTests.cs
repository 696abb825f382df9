/*
 * Steps small boards without refill and checks where pieces come to rest, how long a fall takes
 * and how a wide block drops. Play sets up the board before a frame is counted. Settle then runs
 * until all is at rest, while FramesUntil stops at one event, so that the next count starts from
 * there.
 */
using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3;

public class FallTests : BoardTest
{
    /// <summary>Boards as "top row/next row/..." before and after they came to rest.</summary>
    [Theory]
    [InlineData("RG/B./..", "../R./BG")]
    [InlineData("R/./B/.", "././R/B")]
    [InlineData("R/T/T/.", "./T/T/R")]
    [InlineData("R/T/B/T/.", "./T/R/T/B")]
    [InlineData("R/ /.", "R/ /.")]
    [InlineData("RGB/#YP/...", ".../#RB/GYP")]
    [InlineData("#G#/...", "#.#/.G.")]
    public void PiecesFallStraightAndRoundCorners(string before, string after)
    {
        Play(before.Split('/'));
        Settle();
        Assert.Equal(after, string.Join('/', Rows()));
    }

    [Fact]
    public void AFallTakesItsTimeAndIsCheckedAfterIt()
    {
        Play(["R", ".", "."]);
        var piece = Cell(0, 2).Blocks[Layer.Block]!;
        // 0.03 s in the cell, then 128 units at 300 and 2300 more each second.
        Assert.Equal(2, FramesUntil(() => piece.State == BlockObject.BlockState.Drop));
        // At 60 frames a second, 300t + 1150t² = 128 gives a t of about 0.228 s, or 13.7 frames,
        // so the landing shows after 14.
        Assert.Equal(14, FramesUntil(() => piece.State == BlockObject.BlockState.Normal));
        Assert.Same(Cell(0, 0), piece.slot);
        Assert.False(Board.IsBoardStable());
        Assert.Equal(8, FramesUntil(Board.IsBoardStable));
    }

    [Fact]
    public void AWideBlockFallsWhenItsWholeWidthIsFree()
    {
        BoardTemplates.Container.blocks[typeof(WideCrate)] = BoardTemplates.Container.blocks[typeof(Block_Box)];
        Play(["...", "..R", "..."]);
        var crate = Board.CreateBlock((0, 2), new WideCrate(), false, false)!;
        Settle();
        Assert.Equal((0, 0), crate.slot!.index);
        Assert.Same(crate, ((Block_Child)Cell(1, 0).Blocks[Layer.Block]!.info!).parent);
    }

    /// <summary>
    /// Tests before it steps, so a condition that already holds gives 0. After 200 steps without it
    /// the result is -1, which fails the callers' comparisons instead of hanging.
    /// </summary>
    static int FramesUntil(Func<bool> holds)
    {
        for (int frames = 0; frames < 200; frames++)
        {
            if (holds()) return frames;
            GameLoop.Step();
        }
        return -1;
    }
}
