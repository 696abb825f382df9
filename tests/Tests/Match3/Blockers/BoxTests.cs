using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Boxes that are opened first and then emptied thing by thing.</summary>
public class BoxTests : BoardTest
{
    static Block? Box => Cell(0, 0).Blocks[Layer.Block]?.info;

    /// <summary>A box in the lower left corner, with a column of pieces beside it.</summary>
    static void PlaceBox(string box, string goal) => PlayRecord(3, 2, $"{box},,,,N:R,N:G", drops: "N:B:1:-1:0", missions: goal);

    /// <summary>Crushes two pieces beside the box with one hit.</summary>
    static void CrushBeside()
    {
        var hit = new CrushInfo(null);
        for (int y = 0; y < 2; y++)
        {
            if (Cell(2, y).Blocks[Layer.Block] == null) Board.CreateBlock((2, y), BlockKey.Parse("N:R"));
            Cell(2, y).info.OnCrush(hit);
        }
        Frames(20);
    }

    [Theory]
    [InlineData("O41", 10, "O41")]
    [InlineData("O5", 4, "O5")]
    [InlineData("O38", 10, "O37")]
    public void TheCrushThatOpensABoxTakesNothingOutAndEachLaterHitDoes(string kind, int items, string goal)
    {
        PlaceBox($"{kind}:{items + 1}", $"{goal}::{items}");
        CrushBeside();
        Assert.Equal((items, items), (Box!.level, Level.GetRemainMissionCount(Box.CollectKey)));
        CrushBeside();
        Assert.Equal((items - 2, items - 2), (Box.level, Level.GetRemainMissionCount(Box.CollectKey)));
        Assert.Equal(InGameManager.GameState.Play, Level.state);
        for (int taken = 2; taken < items; taken += 2) CrushBeside();
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }

    /// <summary>
    /// A closed box opens at the first hit, and the hit ends there, however strong it is. An open box takes what it can, and the
    /// rest of the hit reaches the floor below.
    /// </summary>
    [Theory]
    [InlineData(11, 10, 2, 10)]
    [InlineData(2, 0, 1, 8)]
    public void AStrongHitOnABoxOverGrass(int before, int after, int grass, int goal)
    {
        PlaceBox($"O41:{before}|F1:2", "O41::10");
        Cell(0, 0).info.OnCrush(new(null, power: 3));
        Frames(10);
        Assert.Equal((after, grass, goal), (Box?.level ?? 0, Cell(0, 0).Blocks[Layer.Floor]?.info?.level ?? 0, Level.GetRemainMissionCount("O41")));
    }

    [Fact]
    public void AnEmptiedGardenHouseLeavesFourSunflowersInItsPlace()
    {
        PlayRecord(2, 3, "O38:1,,N:R,,,N:G", drops: "N:B:1:-1:0", missions: "O37::5");
        Cell(0, 0).info.OnCrush(new(null));
        Frames(10);
        Assert.All(Board.slotList.Where(cell => cell.index.Y < 2), cell => Assert.True(cell.IsSlotEmpty()));
        Settle();
        Assert.Equal(["RG", "3737", "3737"], Rows());
        Assert.Equal(4, Level.GetRemainMissionCount("O37"));
    }

    /// <summary>
    /// A match beside a teddy bear is one hit, with or without the bear's door. The bear counts for the goal only once it is free.
    /// </summary>
    [Theory]
    [InlineData("O", 5)]
    [InlineData("X", 3)]
    public void ATeddyBearIsFreedStepByStep(string form, int hits)
    {
        PlaceBox($"O27:{form}", "O27::1");
        for (int left = hits - 1; left >= 0; left--)
        {
            Assert.Equal((form, 1), (Box!.Parameter, Level.GetRemainMissionCount("O27")));
            CrushBeside();
            Assert.Equal(left, Box?.level ?? 0);
        }
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }

    [Fact]
    public void AToolBoxGivesItsToolsToDirectHitsOnly()
    {
        PlaceBox("O11:4", "O11::4");
        CrushBeside();
        Assert.Equal((4, 4), (Box!.level, Level.GetRemainMissionCount("O11")));
        var wide = new CrushInfo(null, power: 2);
        Cell(0, 0).info.OnCrush(wide);
        Cell(1, 1).info.OnCrush(wide);
        Frames(1);
        Assert.Equal((2, 2), (Box.level, Level.GetRemainMissionCount("O11")));
        Cell(1, 0).info.OnCrush(new(null, power: 5));
        Frames(3);
        Assert.Equal((null, InGameManager.GameState.Success), (Box, Level.state));
    }
}
