/*
 * Tests how goals are counted and shown, from the level's missions to the labels and check marks
 * on the panel. Tests of the panel start a level with Play, then call ShowGoals to build the
 * cells, and read them through Shown. The others look at the moves label, the icon picked for a
 * goal and the event counters.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Match3;

public class GoalTests : BoardTest
{
    [Fact]
    public void TheNumberFallsAsEachIconLandsAndEndsInACheckMark()
    {
        Play(["GBRB", "RRGY"], "N:R:3");
        ShowGoals();
        var (count, check) = Shown(0);

        List<string> shown = [];
        // Brings the red piece down into the bottom row, which becomes RRRY and clears the three
        // reds of the goal.
        Swap(2, 1, 2, 0);
        for (int frame = 0; frame < 240; frame++)
        {
            Frames(1);
            string now = check.Visible ? "done" : count.Text;
            if (shown.LastOrDefault() != now) shown.Add(now);
            // The level's own count runs ahead of the label: the number may not fall before the
            // count has reached zero, and then goes down icon by icon.
            if (Level.GetRemainMissionCount("NR") > 0) Assert.Equal("3", now);
        }
        Assert.Equal(["3", "2", "1", "done"], shown);
        // A finished goal that grows again must lose its check mark and show its number.
        Level.AddMissionCount(Level.missions[0].block, 2);
        Assert.Equal((true, "2"), (count.Visible, count.Text));
    }

    /// <summary>
    /// Bricks lie on the grass. So the goal for grass is shown as done only when the goal for bricks is done too.
    /// </summary>
    [Fact]
    public void AGoalThatWaitedForAnotherIsCheckedWithIt()
    {
        Play(["GBRB", "RRGY"], "F1::1");
        // Must come before ShowGoals, which makes a cell for each mission in the list at that
        // moment.
        Level.missions.Add(new(new Brick(), 1));
        ShowGoals();
        foreach (var (mission, done) in Level.missions.Zip([false, true]))
        {
            mission.count = 0;
            Level.RefreshMissionUI(mission.block.CollectKey);
            // Looks at the grass goal both times: still unchecked when its own count is zero, and
            // checked once the bricks are refreshed at zero.
            Assert.Equal(done, Shown(0).Check.Visible);
        }
    }

    [Fact]
    public void TheMovesLeftNeverShowLessThanNone()
    {
        Play(["GBRB", "RRGY"], moves: 1);
        var text = new Label(new TextStyle());
        Level.ModePanel = new() { text = text };
        Enter(new Rect { Components = { Level.ModePanel } });
        // Takes the count from 1 to -1, while the label must stop at 0.
        Level.move.Count -= 2;
        Assert.Equal("0", text.Text);
    }

    /// <summary>
    /// Builds a small panel in place of the game's own. Call it after Play, since it uses the
    /// level's camera and missions. The template makes a new label and image for each cell, so
    /// goals don't share them.
    /// </summary>
    static void ShowGoals()
    {
        var cell = new Template("Goal", () =>
        {
            var (count, check) = (new Label(new TextStyle()), new Image("Goal_Done", 10, 10));
            return new Rect
            {
                Components = { new IngameMissionInfo { textCount = count, imageComplete = check, imageBlock = new("", 10, 10), anim = new() } },
                Children = { count, check },
            };
        });
        Level.MissionPanel = new() { uiCamera = Level.CameraAssistant!.UICam, missionParent = Enter(new Rect()), missionInfoPrefab = cell };
        Level.MissionPanel.InitMission(Level.missions);
    }

    static (Label Count, Image Check) Shown(int goal)
    {
        var cell = Level.GetMissionInfoUI(Level.missions[goal].block.CollectKey)!;
        return (cell.textCount, cell.imageComplete);
    }

    /// <summary>
    /// The toughest O1 may lie on the board or wait among the drops: 2 wins over 1 in the first
    /// case, and the dropped 3 wins in the second. The third case has no O1 at all.
    /// </summary>
    [Theory]
    [InlineData("O1:2,O1:1,N:R", "N:R:1:-1:1", "2")]
    [InlineData("O1:1,O1:1,N:R", "N:R:1:-1:1,O1:3:1:2:0", "3")]
    [InlineData("N:R,N:R,N:R", "N:R:1:-1:1", "")]
    public void AGoalLooksLikeTheToughestOfItsKind(string blocks, string drops, string shown)
    {
        PlayRecord(3, 1, blocks, drops, missions: "O1::2");
        var goal = Level.missions[0];
        var look = Board.objects.GetVisual(goal.block)!;
        // Where the look has no sprite of the expected name, the goal must fall back on the common
        // icon.
        Assert.Equal(look.SpriteAssistant!.GetSprite(shown) ?? look.commonIcon, goal.Example.GetMissionIcon(look));
    }

    [Fact]
    public void WhatIsMadeAndUsedIsCounted()
    {
        Play(["GBRBY", "RRGRB"]);
        Swap(2, 1, 2, 0);
        Settle();
        Board.CreateBlock((0, 1), new("S3"));
        Cell(2, 0).info.OnClick();
        Settle();
        // The swap lines up four reds, which makes one sblock_2 credited to the user. The S3
        // placed by code counts as sblock_4, made by nature. The click uses the sblock_2 and takes
        // one green piece. The list is sorted, so new entries must go in at their sorted place.
        Assert.Equal(
            [
                "nature_create_sblock_4 1", "total_create_sblock_2 1", "total_create_sblock_4 1", "total_used_nblock_ng 1",
                "total_used_nblock_nr 4", "total_used_sblock_2 1", "user_create_sblock_2 1",
            ],
            Level.EventVarAssistant!.eventVars.Select(pair => $"{pair.Key} {pair.Value}").Order());
    }
}
