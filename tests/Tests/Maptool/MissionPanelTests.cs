using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class MissionPanelTests : GameTest
{
    readonly MaptoolMissionPanel panel;

    public MissionPanelTests()
    {
        var editor = Enter(MaptoolScene.Build()).Get<MaptoolManager>()!;
        Frames(2);
        panel = editor.blockMissionPanel;
        for (int x = 0; x < 8; x++)
            for (int y = 0; y < 2; y++) editor.board.CreateSlot(x, y, new Slot_Normal());
        for (int x = 0; x < 3; x++) editor.board.SetBlock(x, 0, new Block_Box { level = x + 1 });
        editor.board.SetBlock(4, 0, new Block_ToolBox());
        editor.board.SetBlock(6, 0, new Block_ToolBox());
    }

    /// <summary>As with the button: -1 asks the board.</summary>
    [Theory]
    [InlineData("O1:1", -1, "O1:1:3")]
    [InlineData("O11:4", -1, "O11:4:8")]
    [InlineData("F2:", -1, "F2::1")]
    [InlineData("N:R", -1, "N:R:-1")]
    [InlineData("O1:1", 7, "O1:1:7")]
    public void ANewGoalCountsWhatTheBoardHolds(string key, int count, string written)
    {
        panel.CreateMission(BlockKey.Parse(key).GetNewBlock()!, count);
        Assert.Equal(written, panel.GetMissionData());
    }

    [Fact]
    public void TwoGoalsNeverCountTheSameAndEachColourIsItsOwn()
    {
        foreach (string key in new[] { "N:R", "O1:1" }) panel.CreateMission(BlockKey.Parse(key).GetNewBlock()!, 5);
        Assert.True(panel.IsAlreadyExist(new Block_Box { level = 3 }));
        Assert.True(panel.IsAlreadyExist(new Block_Normal()));
        Assert.False(panel.IsAlreadyExist(new Block_Normal { color = BlockColor.G }));
    }

    /// <summary>Boxes of 1, 2 and 3 hits stand on the board; whatever else is asked for costs as much as the goal's kind.</summary>
    [Fact]
    public void GoalsCostWhatTheBoardHoldsAndWhatIsMissing()
    {
        panel.CreateMission(new Block_Box { level = 2 }, 5);
        panel.CreateMission(new Block_Normal { color = BlockColor.O }, 10);
        Assert.Equal(1 + 2 + 3 + 2 * 2 + 10 * 4, panel.GetTotalMissionCost());
    }
}
