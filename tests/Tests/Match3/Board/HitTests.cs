/*
 * Hits cells directly through OnCrush and checks how much boxes, grass and large blocks lose. The
 * id or the CrushInfo object that hits share decides whether they count as one, and the frames
 * after a hit let it take effect before the board is read.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>How hits wear down what stands in the way.</summary>
public class HitTests : BoardTest
{
    [Fact]
    public void AMatchAroundABoxHitsItOnceAndTheNextMatchAgain()
    {
        Play(["GGRG", "R%GY", "R#PB", "YRBY", "RYPY"]);
        // Both cells touch the box at (1, 3). As they share an id, it only goes from 3 to 2, and
        // the later hit without that id takes it to 1.
        Cell(0, 3).info.OnCrush(new(null, id: 500));
        Cell(1, 4).info.OnCrush(new(null, id: 500));
        Frames(10);
        Assert.Equal("2", Piece(1, 3).info!.Parameter);
        Cell(2, 3).info.OnCrush(new(null));
        Frames(10);
        Assert.Equal("1", Piece(1, 3).info!.Parameter);
        Assert.NotNull(Cell(1, 2).Blocks[Layer.Block]);
    }

    [Fact]
    public void ALateHitSparesThePieceThatComesNext()
    {
        Play(["R"]);
        // The hit takes effect after 0.1 s, about six frames, but its piece is replaced after one.
        Cell(0, 0).info.OnCrush(new(null, effectDelay: 0.1f));
        Frames(1);
        Replace(0, 0, "N:G");
        Frames(20);
        Assert.Equal(["G"], Rows());
    }

    /// <summary>Each case has a cell with a block on grass, and what a hit leaves of both.</summary>
    [Theory]
    [InlineData("N:R|F1:3", 1, "F1:2")]
    [InlineData("N:R|F1:3", 3, "F1:1")]
    [InlineData("O1:2|F1:3", 1, "F1:3 O1:1")]
    [InlineData("O1:2|F1:3", 2, "F1:3")]
    [InlineData("O1:2|F1:3", 4, "F1:1")]
    [InlineData("O12:|F1:3", 1, "F1:2")]
    [InlineData("F1:1", 1, "")]
    public void WhatABlockDoesNotAbsorbReachesTheFloor(string blocks, int power, string left)
    {
        // Grass alone gets an empty block layer above it. With a box of 2 on grass of 3, a power
        // of 2 is used up by the box, while a power of 4 leaves 2 for the grass, which ends at 1.
        PlayRecord(1, 1, blocks.StartsWith('F') ? blocks + "|X:" : blocks);
        Cell(0, 0).info.OnCrush(new(null, power: power));
        Frames(20);
        var there = Enumerable.Range(0, 4).Select(layer => Cell(0, 0).Blocks[layer]?.info).OfType<Block>();
        Assert.Equal(left, string.Join(' ', there.Select(BlockKey.ToString)));
    }

    [Fact]
    public void ALargeBlockTakesOneHitHoweverManyOfItsCellsAreReached()
    {
        PlayRecord(2, 2, "O21:2,,,", drops: "N:R:1:-1:0", missions: "O21::1");
        foreach (int left in new[] { 1, 0 })
        {
            // All four cells get the same CrushInfo, so the block loses one level per round, not
            // four.
            var hit = new CrushInfo(null);
            foreach (var cell in Board.slotList) cell.info.OnCrush(hit);
            Frames(1);
            Assert.Equal(left, Cell(0, 0).Blocks[Layer.Block]?.info!.level ?? 0);
        }
        Frames(3);
        Assert.All(Board.slotList, cell => Assert.True(cell.IsSlotEmpty()));
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }
}
