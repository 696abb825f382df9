/*
 * Lets a generator fill a single column of four empty cells, and checks what arrives while the
 * level runs and after it is lost or won.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class GeneratorTests : BoardTest
{
    static void PlayColumn(string table, string generator) => PlayRecord(1, 4, "X:,X:,X:,X:", table, generator);

    /// <summary>
    /// Columns read from the top, so the piece that came first is last. In the third case the
    /// presets G and G land first, then the one R that its limit allows, and the top cell stays
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("N:R:10:-1:1,N:Y:10:0:0", "0:3-N:R|N:Y-N:B-N:Y", "RYBY")]
    [InlineData("N:R:10:2:0,N:Y:0:-1:0", "0:3-N:R-N:Y", "..RR")]
    [InlineData("N:R:10:1:0", "0:3-N:R|N:G-N:G", ".RGG")]
    public void PresetsComeFirstAndUsedUpKindsNoMore(string table, string generator, string column)
    {
        PlayColumn(table, generator);
        Settle();
        Assert.Equal(column, string.Concat(Rows()));
    }

    [Fact]
    public void ALostLevelEndsThoughNothingCanRefillIt()
    {
        PlayColumn("N:R:10:1:0", "0:3-N:R");
        Settle();
        Level.SetState(InGameManager.GameState.Fail);
        Frames(60);
        Assert.Equal(InGameManager.GameState.Stop, Level.state);
    }

    [Fact]
    public void AWonLevelDropsPlainPiecesWhateverItsListsSay()
    {
        PlayColumn("O1:3:10:-1:0", "0:3-O1:3|N:O-N:O-N:O");
        Level.SetState(InGameManager.GameState.Success);
        Settle();
        Assert.All(string.Concat(Rows()), piece => Assert.Contains(piece, "RYBGP"));
    }
}
