/*
 * Fills a column one cell wide and four high and reads which kinds arrive. Column makes the record
 * with its generator in the top cell, so the first drop ends lowest. A test may then set the game
 * state before it lets the board run.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class GeneratorTests : BoardTest
{
    static GameJsonData Column(string table, string generator) => new()
    {
        id = 1,
        moves = 5,
        missions = "N:O:9",
        board = new() { width = 1, height = 4, slots = "N,N,N,N", blocks = "X:,X:,X:,X:", globalGenerates = table, generates = generator },
    };

    /// <summary>
    /// In the first case the kinds after the bar, Y, B and Y, fill the column from below, though Y
    /// has a count of 0, and R follows from the list.
    /// </summary>
    [Theory]
    [InlineData("N:R:10:-1:1,N:Y:10:0:0", "0:3-N:R|N:Y-N:B-N:Y", "RYBY")]
    [InlineData("N:R:10:2:0,N:Y:0:-1:0", "0:3-N:R-N:Y", "..RR")]
    [InlineData("N:R:10:1:0", "0:3-N:R|N:G-N:G", ".RGG")]
    public void PresetsComeFirstAndUsedUpKindsNoMore(string table, string generator, string column)
    {
        Start(Column(table, generator), 1);
        Settle();
        Assert.Equal(column, string.Concat(Rows()));
    }

    [Fact]
    public void ALostLevelEndsThoughNothingCanRefillIt()
    {
        Start(Column("N:R:10:1:0", "0:3-N:R"), 1);
        Settle();
        Level.SetState(InGameManager.GameState.Fail);
        Frames(60);
        Assert.Equal(InGameManager.GameState.Stop, Level.state);
    }

    /// <summary>
    /// An empty cell reads as "." and would fail too, so all four cells must be filled.
    /// </summary>
    [Fact]
    public void AWonLevelDropsPlainPiecesWhateverItsListsSay()
    {
        Start(Column("O1:3:10:-1:0", "0:3-O1:3|N:O-N:O-N:O"), 1);
        Level.SetState(InGameManager.GameState.Success);
        Settle();
        Assert.All(string.Concat(Rows()), piece => Assert.Contains(piece, "RYBGP"));
    }
}
