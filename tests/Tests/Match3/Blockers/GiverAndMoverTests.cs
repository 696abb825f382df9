/*
 * Strikes blockers that give out pieces, drive off or burst, and checks what becomes of them. The
 * tests lay out a board with Play and strike with Hit, which runs 90 frames after each blow so
 * that its effects can play out before the next. Count then reads the board and Left the goals.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

public class GiverAndMoverTests : BoardTest
{
    static void Hit(int x, int y, int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            Cell(x, y).info.OnCrush(new(null, specialCrush: true));
            Frames(90);
        }
    }

    static int Count(string id) => Board.slotList.Count(cell => cell.Blocks[Layer.Block]?.info?.BlockID == id);
    static int Left(string key) => Level.GetRemainMissionCount(key);

    [Theory]
    [InlineData("1", "O19", 0)] // popcorn bags go with the last popcorn that is asked for
    [InlineData("S", "O16", 2)] // jars go only with one sweet more
    [InlineData("`", "O6", 2)] // letter boxes close, and stay
    public void ADispenserGivesOneForEachHitUntilTheGoalIsDone(string sign, string id, int left)
    {
        // Both dispensers serve one goal of three: two hits on the first leave 1, and one hit on
        // the second finishes it. No O1 lies on this board, so that goal stays open and the level
        // isn't won meanwhile.
        Play([$"RGBY{sign}", "GBYPR", $"{sign}YPRG"], $"{id}::3,O1::1");
        Hit(0, 0, times: 2);
        Assert.Equal((1, 2), (Left(id), Count(id)));
        Hit(4, 2);
        Assert.Equal((0, left), (Left(id), Count(id)));
    }

    [Theory]
    [InlineData("1", "O19")]
    [InlineData("S", "O16")]
    [InlineData("`", "O6")]
    public void NobodysDispenserStaysWhereItIs(string sign, string id)
    {
        Play([$"RGBY{sign}", "GBYPR", $"{sign}YPRG"], "O1::1");
        Hit(0, 0, times: 2);
        Assert.Equal(2, Count(id));
    }

    [Fact]
    public void AToasterThrowsThreeSlicesForThreeHitsAndClosesOnceNoMoreAreNeeded()
    {
        Play(["RGBYP", "GBIPR", "BYPRG"], "N:O:3,O1::1");
        Hit(2, 1, times: 2);
        Assert.Empty(Board.GetBlocks(new("N", "O"), isSearchableCheck: false));
        Hit(2, 1);
        Frames(120);
        Assert.Equal(3, Board.GetBlocks(new("N", "O"), isSearchableCheck: false).Count);
        // The slices still lie on the board uncollected, but three are enough for the goal, so the
        // toaster is already at 0.
        Assert.Equal(0, Piece(2, 1).info!.level);
    }

    [Fact]
    public void AFullMowerDrivesOffAndMowsItsColumn()
    {
        Play(["RG#YP", "GB#PR", "RY.RG", "GR}GR"], "O35::1,O1::2", refill: false);
        for (int y = 0; y < 2; y++) Board.CreateBlock((2, y), new BlockKey("F1", "1"));
        // The three red pieces stand in different columns, so nothing that falls after one hit can
        // move the next target.
        Hit(0, 1);
        Hit(1, 0);
        Assert.Equal(1, Count("O35"));
        Hit(3, 1);
        Frames(240);
        Assert.Equal((0, 0, 0), (Count("O35"), Left("O35"), Left("O1")));
        Assert.DoesNotContain(Board.slotList, cell => cell.Blocks[Layer.Floor] != null);
    }

    [Fact]
    public void ABrokenJarLetsItsSixHelicoptersOut()
    {
        Play(["RGBYP", "GB..R", "BY{.G", "YPRGB"], "O25::1,O1::1");
        Hit(2, 1, times: 5);
        Assert.Equal(1, Count("O25"));
        Cell(2, 1).info.OnCrush(new(null, specialCrush: true));
        // Only two frames, because the helicopters must still be in flight to be counted.
        Frames(2);
        Assert.Equal(6, Board.workingActivates.OfType<GuidedMissile>().Count());
    }
}
