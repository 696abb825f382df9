using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Things that move, send something out or drive off.</summary>
public class MoverTests : BoardTest
{
    /// <summary>
    /// The treat falls to the end of its column and is collected there. In the second case the column ends at a hole, with another
    /// cell below the hole.
    /// </summary>
    [Theory]
    [InlineData("/", "G", "R")]
    [InlineData("/", "G", "R", " ", "B")]
    public void ATreatIsCollectedWhereTheBoardEndsBelowIt(params string[] rows)
    {
        Play(rows, "O3::1,F1::9");
        int bottom = rows.Length - 3;
        Cell(0, bottom + 1).info.OnCrush(new(null));
        Settle();
        Assert.Equal(1, Level.GetRemainMissionCount("O3"));
        Cell(0, bottom).info.OnCrush(new(null));
        Settle();
        Assert.Equal(0, Level.GetRemainMissionCount("O3"));
        Assert.Empty(Board.GetBlocks(new("O3"), isSearchableCheck: false));
    }

    [Fact]
    public void ATreatSwappedIntoTheBottomRowIsCollected()
    {
        Play(["GYPB", "RR/Y", "GBRP"], "O3::1");
        Swap(2, 1, 2, 0);
        Settle();
        Assert.Equal(0, Level.GetRemainMissionCount("O3"));
    }

    [Fact]
    public void WhatHitsATreatWearsTheFloorBelowIt()
    {
        PlayRecord(3, 2, "N:R,F1:2|O3:,N:G,N:B,N:Y,N:P");
        Piece(0, 1).Run(Cell(0, 1).Blocks[Layer.Block]!.info!.OnCrush(new(null, nearCrush: false)));
        Frames(5);
        Assert.Equal(("O3", 1), (Piece(0, 1).info!.BlockID, Cell(0, 1).Blocks[Layer.Floor]!.info!.level));
    }

    [Fact]
    public void MissilesClearTheWayBelowATreat()
    {
        Play(["RG", "/B", "#Y", "YP"], "O3::1");
        Level.TargetAssistant!.InitializeWithFrame(7);
        Assert.Equal([0, 0, 1, 1], from y in new[] { 3, 2, 1, 0 } select Piece(0, y).targetWeight);
    }

    /// <summary>Around the pond lie a gap, boxes and a single piece: the new frog can go only there.</summary>
    [Fact]
    public void WhenTheLastFrogLeavesThePondSendsOneToAPieceBesideIt()
    {
        Play(["##T#???F", "#??#????", "F\\?#????", "#R##????"], "O29::3,N:R:1");
        Cell(7, 3).info.OnCrush(new(null, nearCrush: false));
        Frames(60);
        Assert.Single(Frogs());
        Cell(0, 1).info.OnCrush(new(null, nearCrush: false));
        Frames(10);
        Assert.Empty(Frogs());
        Frames(60);
        Assert.Equal((1, 0), Assert.Single(Frogs()).slot!.index);
        Assert.Equal(0, Level.GetRemainMissionCount("NR"));

        static List<BlockObject> Frogs() => Board.GetBlocks(new("O29"), isSearchableCheck: false);
    }

    /// <summary>
    /// The new frog can only land on a rocket, which goes off while the frog is on its way. The frog must wait until the rocket is
    /// gone.
    /// </summary>
    [Fact]
    public void AFrogWaitsForAPieceThatIsGoingOff()
    {
        Play(["%%-RG", "??%FY", "\\?%GB"], "O29::9");
        Cell(3, 1).info.OnCrush(new(null));
        Frames(25);
        Cell(2, 2).info.OnCrush(new(null));
        Settle();
        Assert.Equal("O29", Piece(2, 2).info!.BlockID);
    }

    [Fact]
    public void ThePondLetsAShuffleFinishFirst()
    {
        Play(["???????F", "???????#", "#\\??????", "?????????"], "O29::9");
        Board.Run(Level.ShuffleAssistant!.Shuffle(checkException: false, checkMatchCase: true));
        Frames(20);
        Assert.False(Board.IsBoardStable());
        Board.GetBlocks(new("O29"), isSearchableCheck: false)[0].Delete(isActivateCollect: false);
        Settle();
        Assert.Single(Board.GetBlocks(new("O29"), isSearchableCheck: false));
    }

    [Fact]
    public void TheBigBearWaitsForFourPiecesAndTurnsThemIntoItsCubs()
    {
        PlayRecord(3, 3, "F1:2|O31:,F1:2,N:R,F1:2,F1:2,N:G,O1:9,N:B,O1:9", drops: "N:R:1:-1:0", missions: "O44::4");
        Cell(1, 1).info.OnCrush(new(null));
        Frames(60);
        Cell(0, 0).info.OnCrush(new(null));
        Frames(60);
        Assert.Equal(("O31", 2), (Piece(0, 0).info!.BlockID, Cell(0, 0).Blocks[Layer.Floor]!.info!.level));

        Piece(2, 0).Delete(isActivateCollect: false);
        Board.CreateBlock((2, 0), new BlockKey("N", "Y"));
        Frames(120);
        Assert.Empty(Board.GetBlocks(new("O31"), isSearchableCheck: false));
        Assert.Equal(4, Board.GetBlocks(new("O44"), isSearchableCheck: false).Count);
        Assert.Equal(4, Level.GetRemainMissionCount("O44"));
    }

    /// <summary>
    /// The last move crushes the red piece that the mower still needs. The piece is still flying to the mower when the board comes
    /// to rest.
    /// </summary>
    [Fact]
    public void TheLastMoveFillsAMowerAndTheLevelWaitsForIt()
    {
        Play(["RRB", "GPR", "BYB", "GYG", "YBY"], "O35::1", moves: 1);
        foreach (int y in new[] { 0, 1 }) Piece(0, y).Delete(isActivateCollect: false);
        Board.CreateBlock((0, 0), new("O35", "U-R-3"));
        Swap(2, 4, 2, 3);
        for (int i = 0; i < 900 && Level.state != InGameManager.GameState.Stop; i++) Frames(1);
        Assert.True(Level.isSuccess);
        Assert.Empty(Board.GetBlocks(new("O35"), isSearchableCheck: false));
    }

    /// <summary>
    /// While collected pieces still fly to it, the mower shields the grass below itself. Then it mows its own two cells like all
    /// others.
    /// </summary>
    [Fact]
    public void AMowerAlsoMowsTheGrassBelowItself()
    {
        PlayRecord(2, 4, "F1:2|O35:U-R-1,F1:2,F1:2|N:G,F1:2|N:B,N:R,N:G,N:B,N:Y", drops: "N:R:1:-1:0", missions: "F1::9");
        Cell(1, 0).info.OnCrush(new(null, nearCrush: false));
        Frames(12);
        Cell(0, 0).info.OnCrush(new(null));
        Cell(0, 1).info.OnCrush(new(null));
        Frames(12);
        Assert.Equal([2, 2, 2, 2], Grass());
        Frames(300);
        Assert.Equal([1, 1, 1, 1], Grass());

        static IEnumerable<int> Grass() => from y in Enumerable.Range(0, 4) select Cell(0, y).Blocks[Layer.Floor]?.info?.level ?? 0;
    }
}
