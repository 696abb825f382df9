using Module_3Match;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class MissionPanelTests : GameTest
{
    readonly MaptoolManager editor;
    readonly MaptoolMissionPanel panel;

    public MissionPanelTests()
    {
        editor = Enter(MaptoolScene.Build()).Get<MaptoolManager>()!;
        Frames(2);
        panel = editor.blockMissionPanel;
        for (int x = 0; x < 8; x++)
            for (int y = 0; y < 2; y++) editor.board.CreateSlot(x, y, new Slot_Normal());
        for (int x = 0; x < 3; x++) editor.board.SetBlock(x, 0, new Block_Box { level = x + 1 });
        editor.board.SetBlock(4, 0, new Block_ToolBox());
        editor.board.SetBlock(6, 0, new Block_ToolBox());
    }

    /// <summary>The panel's button passes -1, which stands for all such blocks on the board.</summary>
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

    /// <summary>
    /// One block of the kind stands on the board, maybe partly emptied. More can fall in: as many as the limit allows, or as the
    /// first drops bring if those are more. A goal may ask for all of these blocks, but not for more.
    /// </summary>
    [Theory]
    [InlineData("O11:4", 4)]
    [InlineData("O11:1", 1)]
    [InlineData("O41:11", 10)]
    [InlineData("O41:3", 3)]
    [InlineData("O5:2", 2)]
    [InlineData("O30:", 0)]
    [InlineData("O9:2", 1, 6, 2)]
    [InlineData("O9:2", 1, 3, 5)]
    [InlineData("O9:2", 1, 0, 2)]
    public void AGoalIsRightWhenAllOfItComes(string key, int there, int limit = 0, int first = 0)
    {
        var kind = BlockKey.Parse(key).GetNewBlock()!;
        editor.board.ClearBlock();
        editor.blockGeneratorPanel.CreateRateInfo(new Block_Normal(), 10, -1, true);
        editor.board.SetBlock(0, 0, kind);
        if (limit > 0) editor.blockGeneratorPanel.CreateRateInfo(kind, 5, limit, false);
        editor.board.CreateDrop(7, 1)!.SetPresetBlocks([.. Enumerable.Repeat(key, first)]);

        panel.CreateMission(kind, -1);
        Assert.Equal($"{key}:{there}", panel.GetMissionData());
        Assert.Equal((false, true), (IsRight(there + Math.Max(limit, first) + 1), IsRight(there + Math.Max(limit, first))));

        bool IsRight(int count)
        {
            panel.ClearAll();
            panel.CreateMission(kind, count);
            return editor.GetValidationErrors() == "";
        }
    }

    [Fact]
    public void TwoGoalsNeverCountTheSameAndEachColourIsItsOwn()
    {
        foreach (string key in new[] { "N:R", "O1:1" }) panel.CreateMission(BlockKey.Parse(key).GetNewBlock()!, 5);
        Assert.True(panel.IsAlreadyExist(new Block_Box { level = 3 }));
        Assert.True(panel.IsAlreadyExist(new Block_Normal()));
        Assert.False(panel.IsAlreadyExist(new Block_Normal { color = BlockColor.G }));
    }

    /// <summary>
    /// The board has three boxes, which take 1, 2 and 3 hits and cost as much. Blocks that a goal asks for beyond those on the
    /// board cost extra.
    /// </summary>
    [Fact]
    public void GoalsCostWhatTheBoardHoldsAndWhatIsMissing()
    {
        panel.CreateMission(new Block_Box { level = 2 }, 5);
        panel.CreateMission(new Block_Normal { color = BlockColor.O }, 10);
        Assert.Equal(1 + 2 + 3 + 2 * 2 + 10 * 4, panel.GetTotalMissionCost());
    }
}
