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
    public void APieceThatFellAtTheLeastSpeedStandsStillLikeAnyOther()
    {
        Play(["R", "."]);
        var piece = Piece(0, 1);
        for (int i = 0; i < 30; i++)
        {
            piece.dropSpeed = Global.MinVelocity;
            Frames(1);
        }
        Settle();
        Assert.Same(Cell(0, 0), piece.slot);
        Assert.Equal("idle", piece.resourceObject!.Animator!.StateName());
    }

    /// <summary>A game may stay open for weeks. After four days, a float of its seconds already has steps as long as the wait before a fall.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void AFallTakesItsTimeAndIsCheckedAfterIt(int daysOpen)
    {
        Time.BeginFrame(daysOpen * 24 * 60 * 60 * Ticks.PerSecond, stepped: true);
        while (Time.TakeFixedStep()) { }
        Play(["R", ".", "."]);
        var piece = Piece(0, 2);
        // The piece waits 0.03 s in its cell. Then it falls 128 units, with 300 units a second at first and 2300 more after each
        // second.
        Assert.Equal(2, FramesUntil(() => piece.State == BlockObject.BlockState.Drop));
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
        var crate = Board.CreateBlock((0, 2), new WideCrate(), reduceDropInfo: false)!;
        Settle();
        Assert.Equal((0, 0), crate.slot!.index);
        Assert.Same(crate, ((Block_Child)Piece(1, 0).info!).parent);
    }

    /// <summary>
    /// Each case has a board before and after, as "top row/next row/...". A piece that lands must match with pieces that already
    /// lie there, and with pieces that are still falling.
    /// </summary>
    [Theory]
    [InlineData("..R../RR.../GBRRR", "...../...../GB...")]
    [InlineData("R../.../.../R../.RR/RGB", ".../.../.../.../.../3GB")]
    public void ALandingIsCheckedWithWhatIsLeftAndWhatStillComes(string before, string after)
    {
        Play(before.Split('/'));
        Settle();
        Assert.Equal(after, string.Join('/', Rows()));
    }

    [Fact]
    public void AColumnThatRefillsNeverClosesUp()
    {
        Play(["R", ".", ".", ".", ".", ".", "."], refill: true);
        Assert.InRange(Closest(), 64, 64.01f);
    }

    [Fact]
    public void AFastPieceDoesNotRunIntoASlowOne()
    {
        Play(["R", ".", ".", ".", ".", "G", "B", "Y", "P"]);
        Frames(20);
        for (int y = 0; y < 3; y++) Piece(0, y).Delete(isActivateCollect: false);
        Assert.InRange(Closest(), 50, 64);
    }

    /// <summary>The least distance between two falling pieces of a column, until all have landed.</summary>
    static float Closest()
    {
        float closest = float.MaxValue;
        for (int i = 0; i < 80; i++)
        {
            GameLoop.Step();
            var falling = Board.GetBlocks().Where(block => block.State == BlockObject.BlockState.Drop);
            var heights = falling.Select(block => block.Object.WorldPosition.Y).Order().ToList();
            for (int k = 1; k < heights.Count; k++) closest = Math.Min(closest, heights[k] - heights[k - 1]);
        }
        return closest;
    }

    static int FramesUntil(Func<bool> holds)
    {
        for (int frames = 0; frames < 200; frames++)
        {
            if (holds()) return frames;
            GameLoop.Step();
        }
        return -1;
    }

    /// <summary>
    /// The middle piece of a line leaves the check for a match to the piece above, which has the same colour. That piece vanishes
    /// before it can check. The line must still match.
    /// </summary>
    [Theory]
    [InlineData(0.12f)]
    [InlineData(0.25f)]
    public void AFinishedLineGoesWhateverBecomesOfThePieceAbove(float seconds)
    {
        Play(["GRG", "RRR"]);
        Level.MatchAssistant!.MatchBlock(Piece(1, 0), 0.1f, isUpBlockCheckOn: true);
        Level.MatchAssistant.MatchBlock(Piece(1, 1), 0.3f, isUpBlockCheckOn: true);
        Frames((int)(seconds * 60));
        Replace(1, 1, "N:B");
        Settle();
        Assert.Equal(["...", "GBG"], Rows());
    }

    [Fact]
    public void AFinishedLineGoesUnderAnotherPieceThatIsTied()
    {
        Play(["GYG", "RRR"]);
        Board.CreateBlock((1, 1), new BlockKey("O17", "1"));
        Level.MatchAssistant!.MatchBlock(Piece(1, 0), 0.1f, isUpBlockCheckOn: true);
        Level.MatchAssistant.MatchBlock(Piece(1, 1), 0.3f, isUpBlockCheckOn: true);
        Settle();
        Assert.Equal([".Y.", "G.G"], Rows());
    }
}
