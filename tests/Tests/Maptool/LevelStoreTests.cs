/*
 * Tests how the level editor reads, checks and writes level files. A typical test puts files into
 * the folder Levels, calls Open, changes something through the editor's controls, calls Save and
 * reads the folder again with LevelFile. Files that the editor should find must lie there before
 * Open. Everything builds a rich record, which several tests use to show that nothing is lost,
 * changed or left behind. The last two tests go past the controls: one posts to the tool server
 * itself, the other calls MapDataManager.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class LevelStoreTests : EditorTest
{
    /// <summary>The folder of the levels that ship with the game.</summary>
    static string Shipped { get; } = Path.Combine(SourceFolder.Find(), "assets", "levels");

    [Fact]
    public void Every_shipped_level_can_be_opened_and_saved_and_its_file_stays()
    {
        var files = LevelFile.In(Shipped);
        // The tests work on copies, so that the saves below don't touch the assets.
        foreach (string path in files) File.Copy(path, Path.Combine(Levels, Path.GetFileName(path)));
        Open();
        // Errors are gathered with their level numbers and asserted after the loop, so one run
        // names the faulty levels together instead of stopping at the first.
        string errors = "";
        foreach (int id in files.Select(LevelFile.NumberOf))
        {
            Editor.LoadMap(id);
            if (Editor.GetValidationErrors() is { Length: > 0 } error) errors += $"{id}: {error}";
            Save();
        }
        Assert.Equal("", errors);
        // Names are compared in order, so a save that renames a file, changes its extension or
        // adds another beside it fails here.
        Assert.Equal(files.Select(Path.GetFileName), LevelFile.In(Levels).Select(Path.GetFileName));

        // The last level of the loop is still open. Its record is looked up by the count of files,
        // which works as long as the shipped levels are numbered from 1 without a gap.
        Editor.moveControl.SetText(99);
        Save();
        Assert.Equal(99, LevelFile.Read(LevelFile.RecordIn(Levels, files.Count)).moves);
        Assert.Equal(files.Count, LevelFile.In(Levels).Count);
    }

    /// <summary>The league draws levels of each difficulty: without a hard one the build would fail.</summary>
    [Fact]
    public void The_last_hard_level_for_the_league_stays_hard()
    {
        foreach (string path in LevelFile.In(Shipped)) File.Copy(path, Path.Combine(Levels, Path.GetFileName(path)));
        Open();
        // ToList takes the ids before the loop starts, because the query is lazy and filters by
        // the very difficulty that the loop changes.
        foreach (int id in Editor.allMaps.Values.Where(level => level.difficulty == (int)MaptoolManager.DifficultyType.Hard).Select(level => level.id).ToList())
        {
            Editor.LoadMap(id);
            Editor.difficultyTypeControl.SetValue((int)MaptoolManager.DifficultyType.Normal);
            Save();
        }
        var levels = LevelFile.In(Levels).ConvertAll(LevelFile.Read);
        // The loop tried to make each hard level normal. Exactly one is still hard on disk, so the
        // other changes were saved and the last one was not.
        Assert.Single(levels, level => level.difficulty == (int)MaptoolManager.DifficultyType.Hard);
        Assert.Null(LeagueRounds.MissingFrom(levels, levels.Count));
    }

    [Fact]
    public void A_level_with_every_kind_and_all_that_a_record_can_say_comes_back_whole()
    {
        var record = Everything();
        File.WriteAllText(LevelFile.RecordIn(Levels, 1), record.ToJson());
        Open();
        // The two fields set next are not compared for what the editor shows, so they are filled
        // in from the record. The saved file below gets no such help and must hold them by itself.
        var shown = Editor.GetGameJsonData();
        shown.moves_b = record.moves_b;
        shown.dynamic_rate = record.dynamic_rate;
        Assert.Equal(record.ToJson(), shown.ToJson());

        // One changed field, 25 moves to 7, proves that the file was written anew while the rest
        // of the record stayed the same.
        Editor.moveControl.SetText(7);
        Save();
        record.moves = 7;
        Assert.Equal(record.ToJson(), LevelFile.Read(LevelFile.RecordIn(Levels, 1)).ToJson());
    }

    /// <summary>
    /// The editor must keep nothing of the level that was open before: no marks, first drops, lesson or selection.
    /// </summary>
    [Fact]
    public void A_new_level_looks_the_same_whichever_was_open_before()
    {
        Open();
        // Level 2 has no file here, so the editor shows a new level. Its look is the measure for
        // the second visit.
        Do(() => Editor.LoadMap(2));
        string untouched = Shown();
        Clipboard.Text = Everything().ToJson();
        Do(Editor.PasteMap);
        // The pasted record has a source at 9:19, in the top row of its 20 rows, so this selects a
        // drop that exists.
        Do(() => Editor.board.SelectDrop(9, 19));
        // Guards the test itself: if Shown didn't notice the pasted level, the equality below
        // would prove nothing.
        Assert.NotEqual(untouched, Shown());
        Do(() => Editor.board.MoveAllObject(5, 0));
        Do(() => Editor.LoadMap(2));
        Assert.Equal(untouched, Shown());

        // The clipboard still holds the full record, so ClearAll has a lesson to remove.
        Do(Editor.PasteMap);
        Do(Editor.ClearAll);
        Assert.Equal("", Editor.GetGameJsonData().tutorials);

        // Opens each panel and lists what the editor shows then. The lesson's panel comes last, since it marks cells on the board.
        string Shown() => string.Join('\n', Editor.modeControlToggles.OrderBy(tab => tab.Key).Select(tab =>
        {
            // Join pulls the tabs one at a time, so a panel is opened just before its parts are
            // listed.
            Do(() => tab.Value.IsSelected = true);
            return $"{tab.Key}: {string.Join('|', Editor.Object.GetAll<Rect>().Select(part => part is Label label ? label.Text : (part as Image)?.Sprite?.Name))}";
        }));
    }

    /// <summary>
    /// Builds a record by filling a real editor board, so that slots and blocks are in the text
    /// form that the board itself writes. Sources, goals, balance and lesson are written by hand.
    /// </summary>
    static GameJsonData Everything()
    {
        const int width = 12, height = 20;
        var board = new MaptoolBoard();
        Enter(new Rect(700, 700) { Components = { board } });
        board.ChangeWidth(width);
        board.ChangeHeight(height);
        var cells = BlockDataFactory.GetAllTypeSlots();
        // Cells 0 to 2 get the first three slot types and the others the first one. Cell 7, at
        // column 7 of row 0, stays empty, so the text has a gap as well.
        for (int i = 0; i < width * height; i++) board.CreateSlot(i % width, i / width, i == 7 ? null : cells[i < 3 ? i : 0]);
        // Tries the cells row by row until SetBlock accepts the kind. Any stops at the first
        // success, so a kind is placed once, and the assertion names a kind that fits nowhere.
        foreach (var kind in BlockDataFactory.GetAllTypeBlocks())
            Assert.True(Enumerable.Range(0, width * height).Any(i => board.SetBlock(i % width, i / width, kind) != null), $"no room for {kind.BlockID}");
        return new()
        {
            id = 1, moves = 25, moves_b = 22, dynamic_rate = 1.5f, difficulty = 2,
            board = new()
            {
                width = width, height = height, slots = board.GetSlotData(), blocks = board.GetBlockData(),
                globalGenerates = "N:R:10:-1:1,N:G:5:-1:1,O9:2:3:8:0",
                generates = "9:19-N:R-O9:2|S1:H-N:G-N:G,3:19-N:R-N:G-O9:2,4:18-N:G",
            },
            missions = "N:R:30,O1::1,F2::5",
            dynamic_balance = "30,10,20.5,30,40,50,60,O",
            tutorials = "3,4:3,5-3,4-U-MatchRow-0.8/5,5-5,5-N--1",
        };
    }

    /// <summary>
    /// The first three texts give no board at all. The other three are valid JSON in which one part
    /// can't be read: a block's parameter, a slot or the count of a goal. The full record is open
    /// meanwhile, so a paste that is applied halfway shows up as a difference.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("no level")]
    [InlineData("""{"id":3,"board":{"width":2,"height":1,"slots":"N,N","blocks":"O8:QQQQ,"}}""")]
    [InlineData("""{"id":3,"board":{"width":2,"height":1,"slots":"N,Q","blocks":","}}""")]
    [InlineData("""{"id":3,"board":{"width":2,"height":1,"slots":"N,N","blocks":","},"missions":"O1:1:many"}""")]
    public void A_damaged_record_that_is_pasted_changes_nothing(string text)
    {
        File.WriteAllText(LevelFile.RecordIn(Levels, 1), Everything().ToJson());
        Open();
        string before = Editor.GetGameJsonData().ToJson();
        Clipboard.Text = text;
        Do(Editor.PasteMap);
        Assert.Equal(before, Editor.GetGameJsonData().ToJson());
    }

    /// <summary>The editor names such a file, and a new level with its number doesn't overwrite it.</summary>
    [Theory]
    [InlineData("001.json", "{ \"id\": 1, \"board\": { \"wid")]
    [InlineData("001.json", """{"id":1,"board":{"width":2,"height":1,"slots":"N,Q","blocks":","}}""")]
    [InlineData("001.txt", "moves many")]
    public void A_file_that_cannot_be_read_is_named_and_set_aside(string file, string content)
    {
        string path = Path.Combine(Levels, file);
        File.WriteAllText(path, content);
        Open();
        Assert.Contains(Scenes.Persistent.GetAll<Label>(), label => label.Text.StartsWith(file, StringComparison.Ordinal));
        Editor.board.CreateSlot(4, 4, new Slot_Normal());
        Editor.board.CreateDrop(4, 4);
        Editor.blockGeneratorPanel.CreateRateInfo(new Block_Normal(), 10, -1, true);
        Editor.blockMissionPanel.CreateMission(new Block_Normal(), 9);
        Save();
        // The old content must survive unchanged under the old name with ".damaged" added, also
        // when that name ended in .txt.
        Assert.Equal(content, File.ReadAllText(path + ".damaged"));
        // The board has a single cell, at 4, 4. Trimming the commas of the empty cells leaves its
        // "N".
        Assert.Equal("N", LevelFile.Read(LevelFile.RecordIn(Levels, 1)).board!.slots!.Trim(','));
    }

    /// <summary>
    /// The editor leaves out blocks of unknown kinds. A save must not destroy the only file that has them, nor copy it again after each
    /// start while the level is a draft.
    /// </summary>
    [Theory]
    [InlineData("O999:3,,,,,,,,", "")]
    [InlineData(",,,,,,,,", "-O999:3")]
    [InlineData(",,,,,,,,", "|O999:3-N:R")]
    public void Blocks_that_only_a_newer_game_knows_are_kept_in_one_copy(string blocks, string source)
    {
        // With three dollar signs only triple braces are filled in, so the double braces of the
        // JSON stay as they are. The unknown block is on the board, at the end of a column's first
        // drops, or in a further source.
        string path = LevelFile.RecordIn(Levels, 1), newer = $$$"""
            {"id":1,"moves":20,"missions":"N:R:9","board":{"width":3,"height":3,"slots":"N,N,N,N,N,N,N,N,N","blocks":"{{{blocks}}}",
            "globalGenerates":"N:R:10:-1:1,N:G:10:-1:1,N:B:10:-1:1","generates":"0:2-N:R-N:G-N:B,1:2-N:R-N:G-N:B,2:2-N:R-N:G-N:B{{{source}}}"}}
            """;
        File.WriteAllText(path, newer);
        Open();
        // Without goals the first save leaves a draft. The goal added after the restart lets the
        // second save reach the record, which then lacks the unknown block.
        Editor.blockMissionPanel.ClearAll();
        Save();
        // Stopping the server, resetting the loop and opening again stands for a restart of the
        // editor.
        StopServer();
        GameLoop.Reset();
        Open();
        Editor.blockMissionPanel.CreateMission(new Block_Normal(), 9);
        Save();
        Assert.DoesNotContain("O999", File.ReadAllText(path));
        Assert.Equal(newer, File.ReadAllText(Assert.Single(Directory.GetFiles(Levels, "*.aside*"))));
    }

    [Fact]
    public void Sets_with_a_name_and_levels_with_a_time_limit_lie_where_the_game_takes_none()
    {
        Open(prefix: "autumn");
        Save();
        Do(() => Editor.mapTypeControl.SetValue((int)MaptoolManager.MapType.TimeLimit));
        Answered();
        Save();
        // Both saves wrote a 001.json, but into folders below Levels, which LevelFile.In doesn't
        // list.
        Assert.Empty(LevelFile.In(Levels));
        Assert.Equal(2, Directory.GetFiles(Levels, "001.json", SearchOption.AllDirectories).Length);
    }

    /// <summary>
    /// A web page sends the request, maybe under a host name that leads to this machine. The server must refuse it, even if a
    /// header claims that it comes from a local proxy.
    /// </summary>
    [Theory]
    [InlineData("Origin", "https://page.example")]
    [InlineData("Origin", "null")]
    [InlineData("Host", "page.example")]
    public void A_page_in_the_browser_changes_no_level(string header, string value)
    {
        Open();
        string record = new GameJsonData { id = 1 }.ToJson();
        // The tuple is evaluated from left to right, so files are counted after the request. The
        // same record sent without the headers is accepted next, which shows that the headers
        // caused the refusal.
        Assert.Equal((403, 0), (Save(new() { [header] = value, ["X-Forwarded-Host"] = "localhost" }), Kept()));
        Assert.Equal((200, 1), (Save([]), Kept()));

        int Kept() => Directory.GetFiles(Levels, "*.json", SearchOption.AllDirectories).Length;

        int Save(Dictionary<string, string> headers) =>
            PlainClient.Knock(HttpMethod.Post, $"{GameSettings.Current.serverURL}tool/saveData", headers, record).GetAwaiter().GetResult();
    }

    [Fact]
    public void Each_set_of_levels_has_help_that_it_begins_with()
    {
        Open();
        // Before anything is stored, the request yields the default percentage.
        Assert.Equal(new DynamicBalanceDefault().percent, Stored().rate);
        int saved = 0;
        Do(() => MapDataManager.SaveDynamicDefault(new() { id = 4, percent = 30, AABA = 12 }, row => saved = row.id, null));
        PlayUntil(() => saved == 4);
        var help = Stored();
        // The percentage comes back as the rate, and the 12 for AABA in fourth place among ones.
        Assert.Equal((30, "1 1 1 12 1 1", false), (help.rate, string.Join(' ', help.obsRate), help.isOverride));

        // Another prefix means another set, which must not take over the 30 just saved. The stored
        // row must not count as a level either.
        GameSettings.Current.prefix = "autumn";
        Assert.Equal(0, Stored().rate);
        Assert.Empty(LevelFile.In(Levels));

        // The row arrives through a callback, so the game is played on until it is there.
        static DynamicBalanceInfo Stored()
        {
            DynamicBalanceDefault? row = null;
            Do(() => MapDataManager.GetDynamicDefault(stored => row = stored, null));
            PlayUntil(() => row != null);
            return new(row!);
        }
    }
}
