using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Maptool;

/// <summary>An unfinished level is kept as a draft, which the game never gets: the levels that ship can always be built.</summary>
public sealed class DraftTests : EditorTest
{
    const string Small = """
        moves    20, 17
        colours  red, green, blue, yellow
        goals    red 9
        board
          . . . .
          . . . .
          . . . .
          . . . .
        """;

    string Drafts => LevelFile.DraftsIn(Levels);

    static string Said => string.Join('\n', Scenes.Persistent.GetAll<Label>().Select(label => label.Text));

    /// <summary>
    /// The moves of all levels that ship, read as the build reads them. Fails if a level has a fault, or if a number has no level.
    /// </summary>
    string Shipping
    {
        get
        {
            var levels = LevelFile.In(Levels).ConvertAll(LevelFile.Read);
            levels.ForEach(ShippingCheck.Run);
            Assert.Equal(Enumerable.Range(1, levels.Count), levels.Select(level => level.id));
            return string.Join(' ', levels.Select(level => level.moves));
        }
    }

    void OpenLevels()
    {
        for (int id = 1; id <= 3; id++) File.WriteAllText(Path.Combine(Levels, $"{id:000}.txt"), Small);
        Open();
    }

    void Reopen()
    {
        StopServer();
        GameLoop.Reset();
        Open();
    }

    void Dismiss()
    {
        if (!SystemDialog.IsUp) return;
        SystemDialog.GoBack();
        Frames(3);
    }

    [Theory]
    [InlineData(2, "cells", "there is no cell yet")]
    [InlineData(2, "goals", "there is no goal yet")]
    [InlineData(2, "sources", "there is no source")]
    [InlineData(2, "tools", "Tool box 5 can't be reached, there are 4")]
    [InlineData(2, "none", "Vase has no number yet")]
    [InlineData(2, "weight", "Vase 3 can't be reached, there are 0")]
    [InlineData(2, "colour", "Lawn mower waits for 5 of Purple, there are 0")]
    [InlineData(2, "start", "Purple 17 can't be reached, there are 16")]
    [InlineData(2, "0", "there are 0")]
    [InlineData(2, "-5", "there are -5")]
    [InlineData(2, "text", "there is no text Tutorial_Nowhere")]
    [InlineData(4, "cells", "there is no cell yet")]
    [InlineData(9999, "", "there is no level 4")]
    public void What_the_game_cannot_have_yet_waits_and_the_last_version_ships_on(int id, string missing, string told)
    {
        OpenLevels();
        string whole = Editor.GetGameJsonData().ToJson();
        Do(() => Editor.LoadMap(id));
        Do(() =>
        {
            Clipboard.Text = whole;
            Editor.PasteMap();
            if (missing == "cells") Editor.ClearAll();
            else if (missing == "goals") Editor.blockMissionPanel.ClearAll();
            else if (missing == "sources") Editor.board.ClearDrop();
            else if (missing == "tools")
            {
                Editor.board.SetBlock(0, 0, new Block_ToolBox());
                Editor.blockMissionPanel.CreateMission(new Block_ToolBox(), 5);
            }
            else if (missing == "colour") Editor.board.SetBlock(0, 0, new Block_LawnMower { color = BlockColor.P, level = 5 });
            else if (missing == "none") Editor.blockMissionPanel.CreateMission(new Block_Vase(), 0);
            else if (missing == "weight")
            {
                Editor.blockGeneratorPanel.CreateRateInfo(new Block_Vase(), 0, 5, firstGenerate: false);
                Editor.blockMissionPanel.CreateMission(new Block_Vase(), 3);
            }
            else if (missing == "start")
            {
                Editor.blockGeneratorPanel.CreateRateInfo(new Block_Normal { color = BlockColor.P }, 0, -1, firstGenerate: true);
                Editor.blockMissionPanel.CreateMission(new Block_Normal { color = BlockColor.P }, 17);
            }
            else if (missing == "text") Editor.tutorialPanel.InitLists([new("1,1-1,1-X-Nowhere")]);
            else if (missing != "") Editor.moveControl.input.Text = missing;
        });
        // The editor never shows fewer than one move.
        string work = Editor.GetGameJsonData().ToJson().Replace($"\"moves\":{missing},", "\"moves\":1,");
        Save();
        Assert.Contains(told, Said);
        Assert.Equal("20 20 20", Shipping);

        Reopen();
        Assert.Equal("20 20 20", Shipping);
        Do(() => Editor.LoadMap(id));
        Assert.Equal(work, Editor.GetGameJsonData().ToJson());
        if (id > 4) return;
        Do(() =>
        {
            Clipboard.Text = whole;
            Editor.PasteMap();
            Editor.moveControl.SetText(30);
        });
        Save();
        Assert.Equal(id == 2 ? "20 30 20" : "20 20 20 30", Shipping);
        Assert.Empty(LevelFile.In(Drafts));
    }

    [Fact]
    public void A_level_that_waits_for_another_follows_it_into_the_game()
    {
        OpenLevels();
        foreach (int id in new[] { 6, 5, 4 })
        {
            Editor.levelControl.SetText(id);
            Save();
            Assert.Contains(id == 4 ? "Level 6 was waiting" : "there is no level 4", Said);
            Dismiss();
        }
        Assert.Equal("20 20 20 20 20 20", Shipping);
    }

    /// <summary>
    /// A folder with the name of the level's file keeps the file from being written. The editor must keep the changes, and write
    /// the file at its next start.
    /// </summary>
    [Fact]
    public void What_the_disk_keeps_out_of_the_game_waits_too()
    {
        OpenLevels();
        string place = LevelFile.RecordIn(Levels, 1);
        Directory.CreateDirectory(place);
        Editor.moveControl.SetText(30);
        Save();
        Assert.Contains("001.json", Said);
        Assert.Contains("Level 1 is saved", Said);
        Assert.Equal("20 20 20", Shipping);
        Directory.Delete(place);
        Reopen();
        Assert.Equal((30, "30 20 20"), (Editor.moveControl.Value, Shipping));
    }

    /// <summary>The level's new file (.json) is written, but its old one (.txt) not yet deleted.</summary>
    [Fact]
    public void A_save_that_was_cut_short_builds_and_is_finished_by_the_next_start()
    {
        OpenLevels();
        Editor.moveControl.SetText(30);
        var record = Editor.GetGameJsonData();
        foreach (string folder in new[] { Drafts, Levels }) LevelFile.WriteRecord(LevelFile.RecordIn(folder, 1), record);
        Assert.Equal("30 20 20", Shipping);
        Reopen();
        Assert.Equal((30, "30 20 20"), (Editor.moveControl.Value, Shipping));
        Assert.Equal(3, Directory.GetFiles(Levels, "*", SearchOption.AllDirectories).Length);
    }

    /// <summary>
    /// Somebody changes the level's file while the editor has the level open. When the editor saves, it must keep that person's
    /// version in a separate file. The second number of moves, which is for a trial, must stay.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_somebody_wrote_meanwhile_is_set_aside_and_the_second_number_of_moves_stays(bool isDone)
    {
        const string theirs = "# mine\n" + Small;
        OpenLevels();
        File.WriteAllText(Path.Combine(Levels, "001.txt"), theirs);
        Editor.moveControl.SetText(30);
        if (!isDone) Editor.blockMissionPanel.ClearAll();
        Save();
        Assert.Contains("001.txt.aside", Said);
        Assert.Contains("stays 17", Said);
        Dismiss();
        Editor.moveControl.SetText(31);
        Save();
        Assert.Equal(theirs, File.ReadAllText(Assert.Single(Directory.GetFiles(Levels, "*.aside*"))));
        Assert.Equal(17, LevelFile.Read(LevelFile.RecordIn(isDone ? Levels : Drafts, 1)).moves_b);
        Assert.Equal(isDone ? "31 20 20" : "20 20 20", Shipping);
    }
}
