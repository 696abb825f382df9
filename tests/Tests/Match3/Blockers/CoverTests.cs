using Module_3Match;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>What lies over pieces: slime, plates, ropes and curtains.</summary>
public class CoverTests : BoardTest
{
    static string? Cover(int x, int y) => Cell(x, y).Blocks[Layer.Overlay]?.info?.BlockID;

    /// <summary>A red line is matched below the cover, which lies over a blue piece.</summary>
    [Theory]
    [InlineData("V1", null)]
    [InlineData("V3", "V3")]
    public void AMatchBesideItTakesOnlySlime(string kind, string? left)
    {
        Play(["YBPG", "RRGR", "BPRY"], $"{kind}::1");
        Board.CreateBlock((1, 2), new(kind));
        Swap(2, 0, 2, 1);
        Settle();
        Assert.Equal(left, Cover(1, 2) ?? Cover(1, 1));
        Assert.Equal(left == null ? 0 : 1, Level.GetRemainMissionCount(kind));
    }

    /// <summary>The hit of a special piece takes the cover and spares the piece below, which then completes a line.</summary>
    [Theory]
    [InlineData("V1")]
    [InlineData("V3")]
    public void AFreedPieceLooksForALine(string kind)
    {
        Play(["BRRRG"]);
        Board.CreateBlock((2, 0), new(kind));
        Cell(2, 0).info.OnCrush(new(null, specialCrush: true));
        Frames(5);
        Assert.Null(Cover(2, 0));
        Assert.Equal("BRRRG", Picture());
        Settle();
        Assert.Equal("B...G", Picture());
    }

    /// <summary>Slime on neighbouring cells is drawn as one shape: here an L, and then the L without its corner.</summary>
    [Fact]
    public void CoversOfAKindRunTogether()
    {
        Play(["RG", "BY"]);
        foreach (Int2 place in new Int2[] { (0, 0), (1, 0), (0, 1) }) Board.CreateBlock(place, new("V1"));
        Board.CreateBlock((1, 1), new("V3"));
        Assert.Equal([Direction.Right | Direction.Up, Direction.Left | Direction.UpLeft, Direction.Down | Direction.DownRight, Direction.None], Joins());
        Cell(0, 0).info.OnCrush(new(null, nearCrush: false));
        Frames(1);
        Assert.Equal([Direction.None, Direction.UpLeft, Direction.DownRight, Direction.None], Joins());

        static Direction[] Joins() => [.. new Int2[] { (0, 0), (1, 0), (0, 1), (1, 1) }.Select(place =>
            (Board.GetSlot(place)!.Blocks[Layer.Overlay]?.resourceObject?.Entity?["Patch"] as JoinedPatch)?.Joined ?? Direction.None)];
    }

    /// <summary>A match hits the rope in place of the piece under it. The rope doesn't keep the level from ending.</summary>
    [Fact]
    public void ARopeHoldsItsPieceForTwoMatches()
    {
        Play(["RBG", "BRR", "RYY"], "O17::1");
        Board.CreateBlock((2, 1), new("O17", "2"));
        Swap(0, 2, 0, 1);
        Settle();
        Assert.Equal(1, Cell(2, 1).Blocks[Layer.Equip]!.info!.level);
        Assert.Equal("..G ..R", string.Join(' ', Rows().Take(2)).Replace('B', '.'));
        Assert.Equal(InGameManager.GameState.Play, Level.state);

        foreach (int x in new[] { 0, 1 })
        {
            Piece(x, 1).Delete(isActivateCollect: false);
            Board.CreateBlock((x, 1), new("N", "R"));
        }
        Check(2, 1);
        Settle();
        Assert.Null(Cell(2, 1).Blocks[Layer.Equip]);
        Assert.IsType<Block_Normal>(Piece(2, 1).info);
        Frames(60);
        Assert.Equal(InGameManager.GameState.Stop, Level.state);
    }

    /// <summary>
    /// A line of four makes a special piece. If a rope holds the piece that would turn into it, another piece in the line does
    /// instead.
    /// </summary>
    [Fact]
    public void ARopeTakesNoSpecialPieceAway()
    {
        Play(["RRRRG"]);
        Board.CreateBlock((1, 0), new("O17", "1"));
        Check(1, 0);
        Settle();
        Assert.Equal("|R..G", Picture());
    }

    [Fact]
    public void APieceThatARopeSavedFromAColourBombCalmsDown()
    {
        Play(["4RBRG"]);
        Board.CreateBlock((1, 0), new("O17", "1"));
        Cell(0, 0).info.OnClick();
        Settle();
        Assert.Equal(".RB.G", Picture());
        Assert.Equal("idle", Piece(1, 0).resourceObject!.Animator!.StateName());
    }

    /// <summary>
    /// The last move collects the red pieces that open the curtain. The level must wait until the curtain is open, and no hit may
    /// get through before that. Then the green line behind the curtain must match.
    /// </summary>
    [Fact]
    public void TheLastMoveOpensACurtain()
    {
        Play(["RRB", "BPR", "BYB", "GGG", "YBY"], "V2::1", moves: 1);
        var curtain = Board.CreateBlock((0, 0), new("V2", "3_3_R_3"))!.info!;
        HitAll();
        Swap(2, 4, 2, 3);
        for (int i = 0; i < 300 && curtain.level > 0; i++) Frames(1);
        Assert.Equal("3_3_R_0", curtain.Parameter);
        HitAll();
        Assert.Equal(["BYB", "GGG", "YBY"], Rows()[2..]);
        for (int i = 0; i < 600 && Level.state != InGameManager.GameState.Stop; i++) Frames(1);
        Assert.True(Level.isSuccess);
        Assert.False(curtain.IsOnBoard);
        Assert.DoesNotContain("GGG", Rows());

        static void HitAll()
        {
            for (int x = 0; x < 3; x++)
                for (int y = 0; y < 3; y++) Cell(x, y).info.OnCrush(new(null, specialCrush: true));
            Frames(12);
        }
    }

    /// <summary>Looks for a match at this piece, as when it has come to rest.</summary>
    static void Check(int x, int y) => Level.MatchAssistant!.MatchBlock(Piece(x, y), 0, isUpBlockCheckOn: false);
}
