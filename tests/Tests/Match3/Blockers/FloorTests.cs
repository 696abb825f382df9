/*
 * Checks how floors lose levels when something is crushed above them, and when they become a
 * target for the assistant that picks goals. The tests put floor under a piece that Play has laid
 * out, act on that cell and read what remains.
 */
using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Floors wear away under the pieces that are crushed on them.</summary>
public class FloorTests : BoardTest
{
    [Theory]
    [InlineData("F1", false, 1)]
    [InlineData("F1", true, 1)]
    [InlineData("F3", false, 2)]
    [InlineData("F3", true, 1)]
    public void GrassFeelsEveryCrushAndMarbleOnlySpecialOnes(string floor, bool special, int left)
    {
        Play(["RRGR"], $"{floor}::9");
        Board.CreateBlock((0, 0), new(floor, "2"));
        if (special) Board.CreateBooster((0, 0), Booster.Type.Hammer);
        else Swap(2, 0, 3, 0);
        Settle();
        Assert.Null(Cell(0, 0).Blocks[Layer.Block]);
        Assert.Equal(left, Cell(0, 0).Blocks[Layer.Floor]!.info!.level);

        // The cell is empty by now, so this hammer hits the floor itself: from level 1 the floor
        // goes and the goal drops from 9 to 8, from level 2 it only falls to 1.
        Board.CreateBooster((0, 0), Booster.Type.Hammer);
        Settle();
        Assert.Equal(left > 1, Cell(0, 0).Blocks[Layer.Floor] != null);
        Assert.Equal(left > 1 ? 9 : 8, Level.GetRemainMissionCount(floor));
    }

    [Fact]
    public void AFloorUnderABlockerIsNoTargetUntilTheBlockerIsGone()
    {
        Play(["#RG"], "F1::9");
        Board.CreateBlock((0, 0), new("F1", "1"));
        var targets = Level.TargetAssistant!;
        Assert.IsType<Block_Normal>(targets.GetMissionTargetBlock((1, 0), 1000, ""));
        Piece(0, 0).Delete(isActivateCollect: false);
        Assert.IsType<Floor_Grass>(targets.GetMissionTargetBlock((1, 0), 1001, ""));
    }
}
