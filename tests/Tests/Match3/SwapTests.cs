/*
 * Checks on small boards that a swap costs one of the 20 moves only if it makes a match.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class SwapTests : BoardTest
{
    [Fact]
    public void ASwapThatMatchesStandsAndThePiecesAboveFall()
    {
        Play(["GBYP", "RRGB", "BYRB", "YGBY"]);
        Swap(2, 1, 2, 2);
        Settle();
        // RRR goes from the second row, and G, B and Y above it drop into the gap.
        Assert.Equal(["...P", "GBYB", "BYGB", "YGBY"], Rows());
        Assert.Equal(19, Level.move.Count);
    }

    [Fact]
    public void ASwapWithoutAMatchGoesBackAndCostsNothing()
    {
        Play(["GBYP", "RRGR", "BYRB", "YGBY"]);
        var before = Rows();
        Swap(0, 0, 0, 1);
        Settle();
        Assert.Equal(before, Rows());
        Assert.Equal(20, Level.move.Count);
    }
}
