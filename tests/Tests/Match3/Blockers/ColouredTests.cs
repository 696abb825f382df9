using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Blocks that react to one colour only.</summary>
public class ColouredTests : BoardTest
{
    /// <summary>
    /// Each case lists what is left of a block after five different hits: a red piece crushed beside the block, a blue one, a
    /// colour bomb, a rocket and a hammer.
    /// </summary>
    [Theory]
    [InlineData("O2:R2", "O2:R1", "O2:R2", "O2:R2", "O2:R1", "O2:R1")]
    [InlineData("O46:R2", "O46:R1", "O46:R2", "O46:R2", "O46:R1", "O46:R1")]
    [InlineData("O28:R", "", "O28:R", "O28:R", "", "")]
    [InlineData("O20:R2", "O20:R1", "O20:R2", "O20:R1", "O20:R1", "O20:R1")]
    [InlineData("O20:R1", "", "O20:R1", "", "", "")]
    public void OnlyItsOwnColourHurtsIt(string kind, string red, string blue, string colourBomb, string rocket, string hammer)
    {
        string[] left = [After(1, "N:R", null), After(1, "N:B", null), After(0, "N:B", new Block_5x1()),
            After(0, "N:B", new Block_4x1()), After(0, "N:B", null)];
        Assert.Equal([red, blue, colourBomb, rocket, hammer], left);

        string After(int hit, string beside, Block? crusher)
        {
            PlayRecord(2, 1, $"{kind},{beside}", drops: "N:R:1:-1:0");
            Cell(hit, 0).info.OnCrush(new(crusher));
            Frames(40);
            return Cell(0, 0).Blocks[Layer.Block]?.info is { } there ? BlockKey.ToString(there) : "";
        }
    }

    /// <summary>
    /// Four red pieces, one of them under a rope, merge into a missile. A block beside them must take this as a red match.
    /// </summary>
    [Theory]
    [InlineData("O2:B2", "O2:B2")]
    [InlineData("O20:R2", "O20:R1")]
    public void ASquareWithARopeHasItsColour(string kind, string left)
    {
        PlayRecord(3, 3, $"N:R|O17:2,N:R,N:G,N:R,N:B,N:R,{kind},N:Y,N:P", drops: "N:R:1:-1:0");
        Swap(1, 1, 1, 2);
        Settle();
        Assert.Equal(left, BlockKey.ToString(Piece(2, 0).info!));
    }

    [Theory]
    [InlineData("O2:R", "O2:R1")]
    [InlineData("O2:G37", "O2:G3")]
    [InlineData("O46:X2", "O46:R2")]
    [InlineData("O46:B?", "O46:B1")]
    [InlineData("O28:", "O28:R")]
    public void WhatIsMissingIsRedAndTakesOneHit(string written, string read) => Assert.Equal(read, BlockKey.ToString(BlockKey.Parse(written).GetNewBlock()!));

    [Fact]
    public void ABalloonOfNoColourDrawsOneThatIsNeverOrange()
    {
        Play([".........."]);
        for (int x = 0; x < 10; x++) Board.CreateBlock((x, 0), BlockKey.Parse("O20:?1"));
        var drawn = Board.slotList.Select(cell => cell.Blocks[Layer.Block]!.info!.Parameter).Distinct().ToList();
        Assert.True(drawn.Count > 1);
        Assert.DoesNotContain("O1", drawn);
    }

    [Fact]
    public void ABalloonSplashesOverTheFourCellsAroundWithEachHit()
    {
        Play(["R%RGYG", "%$%YGY", "R%RBPB"], "O20::1");
        foreach (int left in new[] { 2, 1 })
        {
            Cell(1, 1).info.OnCrush(new(null));
            Cell(1, 1).info.OnCrush(new(null));
            Frames(30);
            Assert.All(new[] { Piece(1, 0), Piece(0, 1), Piece(2, 1), Piece(1, 2) }, box => Assert.Equal(left, box.info!.level));
        }
        Assert.Empty(Board.GetBlocks(new("O20"), isSearchableCheck: false));
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }
}
