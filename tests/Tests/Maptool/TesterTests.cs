/*
 * Runs the editor's automatic players on tiny levels and checks the table of results, the editor's
 * state and the board afterwards. OpenLevels writes the levels, opens the editor and switches the
 * players on; a test then sets the type of run on Tester and clicks the play button. The run
 * advances with the frames that the test plays, and Tester.isPlaying tells when it is over. Rows
 * reads the results back from the writable folder.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.UI;
using Xunit;
using static Module_3Match.AITesterManager;

namespace Velmorra.Tests.Maptool;

/// <summary>
/// Test runs in the editor, in which scripted players play the levels: how a run goes on, and how it ends whatever happens.
/// </summary>
public sealed class TesterTests : EditorTest
{
    /// <summary>
    /// The limit for a run, counted in frames: 18,000. Without it a run that hangs would hang the
    /// test too.
    /// </summary>
    const int Patience = 60 * 60 * 5;

    AITesterManager Tester => Editor.aiTester;

    /// <summary>
    /// Result rows without their last column. Skip drops one header from the lines of the files
    /// together, so this counts on a single table in the folder.
    /// </summary>
    static string[] Rows =>
        [.. Directory.GetFiles(AppFolders.Writable, "*.csv").SelectMany(File.ReadAllLines).Skip(1).Select(row => row[..row.LastIndexOf(',')])];

    /// <summary>Opens the editor with small levels that are over after one move.</summary>
    void OpenLevels(int count)
    {
        // One move can't be expected to bring 90 reds on 25 cells, so a play ends soon and without
        // a win.
        for (int id = 1; id <= count; id++) File.WriteAllText(Path.Combine(Levels, $"{id:000}.txt"), """
            moves    1
            colours  red, green, blue, yellow
            goals    red 90
            board
              . . . . .
              . . . . .
              . . . . .
              . . . . .
              . . . . .
            """);
        Open();
        Editor.aiOnOffToggle.IsSelected = true;
        Tester.timeScale = 1;
    }

    void PlayUntilDone()
    {
        Do(Editor.buttonPlay.Click);
        for (int i = 0; Tester.isPlaying; i++)
        {
            Assert.True(i < Patience, "the run never ends");
            Frames(1);
        }
    }

    /// <summary>
    /// Three levels exist and the limits are 3 plays and level 2. One level once ignores both, the
    /// loop plays level 1 three times, and the run over the levels stops after 2 although a third
    /// is there.
    /// </summary>
    [Theory]
    [InlineData(PlayType.OneMapOnce, AIType.Smart, "1")]
    [InlineData(PlayType.OneMapLoop, AIType.Default, "1,1,1")]
    [InlineData(PlayType.AllMapOnce, AIType.Multi, "1,2")]
    public void A_run_plays_what_it_is_told_to(PlayType type, AIType player, string played)
    {
        OpenLevels(3);
        (Tester.typePlay, Tester.typeAI, Tester.maxPlayCount, Tester.maxLevel) = (type, player, 3, 2);
        PlayUntilDone();
        Assert.Equal(played, string.Join(',', Rows.Select(row => row.Split(',')[0])));
        // The run has given the screen back to the editor and restored the speed of time.
        Assert.True(Editor.mapToolContainer.Active && Time.Scale == 1);
    }

    [Fact]
    public void A_run_over_all_levels_ends_where_there_are_no_more()
    {
        // The highest level allowed is far beyond the two that exist, so the end of the list must
        // stop the run.
        OpenLevels(2);
        (Tester.typePlay, Tester.maxLevel) = (PlayType.AllMapOnce, 99999);
        PlayUntilDone();
        Assert.Equal(2, Rows.Length);
    }

    /// <summary>
    /// A run through several levels would replace this level by the next one, and its unsaved changes would be lost without a
    /// question.
    /// </summary>
    [Fact]
    public void A_run_that_began_with_one_level_never_leaves_it()
    {
        OpenLevels(2);
        // This change isn't saved, so it would be gone if level 1 were loaded again or replaced.
        Editor.moveControl.SetText(2);
        Tester.typePlay = PlayType.OneMapLoop;
        // The run starts as a loop over one level. The type is switched to all levels while it is
        // going on, which must not take effect on it.
        Do(Editor.buttonPlay.Click);
        (Tester.typePlay, Tester.maxLevel) = (PlayType.AllMapOnce, 2);
        while (Tester.isPlaying) Frames(1);
        Assert.Equal((1, 2), (Editor.levelControl.Value, Editor.moveControl.Value));
    }

    [Fact]
    public void A_board_that_never_settles_after_the_last_move_ends_the_run_and_is_recorded()
    {
        OpenLevels(1);
        Do(Editor.buttonPlay.Click);
        // Nothing removes this entry, so the board counts as busy for good and the run has to give
        // up by itself.
        InGameManager.Instance.collectAnimationList["never lands"] = 1;
        for (int i = 0; Tester.isPlaying; i++)
        {
            Assert.True(i < Patience, "the run never ends");
            Frames(1);
        }
        // The row may be written shortly after the run is over, hence the extra frames.
        Frames(2);
        Assert.Equal("1,F", Assert.Single(Rows)[..3]);
    }

    [Fact]
    public void An_exception_is_an_error_and_a_table_that_cannot_be_written_waits()
    {
        OpenLevels(1);
        (Tester.typePlay, Tester.maxPlayCount) = (PlayType.OneMapLoop, 3);
        Do(Editor.buttonPlay.Click);
        Frames(3);
        // The folder for the results is missing when the first result is to be written, and is back for the second.
        string folder = AppFolders.Writable, aside = folder + "-aside";
        Directory.Move(folder, aside);
        // The exception ends the first play as a failure while its result can't be written.
        Log.Exception(new InvalidOperationException("something broke"));
        Frames(2);
        Directory.Move(aside, folder);
        while (Tester.isPlaying) Frames(1);
        // Three plays give three rows: the result that had to wait is kept, and still stands
        // first.
        Assert.Equal(3, Rows.Length);
        Assert.Equal("1,F", Rows[0][..3]);
    }

    [Fact]
    public void A_run_ends_with_its_own_player_whoever_is_picked_next()
    {
        OpenLevels(1);
        Do(Editor.buttonPlay.Click);
        var player = Tester.listAI[(int)Tester.typeAI];
        // Picking another player before the escape must not keep the first one from being stopped.
        Tester.typeAI = AIType.Multi;
        Do(Editor.buttonEscape.Click);
        int moves = InGameManager.Instance.move.Total;
        // The state is set back to Play by hand, so a player that was still active could move
        // again. 600 frames without a new move show that none is.
        InGameManager.Instance.SetState(InGameManager.GameState.Play);
        Frames(600);
        Assert.Equal(moves, InGameManager.Instance.move.Total);
    }

    /// <summary>A move that is under way comes to its end: the designer may want to go on by hand.</summary>
    [Theory]
    [InlineData(AIType.Smart)]
    [InlineData(AIType.Multi)]
    public void A_stopped_player_leaves_a_board_that_can_be_played(AIType player)
    {
        OpenLevels(1);
        // With 50 moves the level is far from over when the player is stopped.
        Editor.moveControl.SetText(50);
        Tester.typeAI = player;
        Assert.Null(Stop());
        Do(Editor.buttonPlay.Click);
        // Waits until a cell is changing, so that the stop comes in the middle of a move.
        PlayUntil(static () => BoardManager.Instance.slotList.Exists(static cell => cell.State == SlotObject.SlotState.Transform));

        Do(Stop()!.Click);
        // The first 600 frames let the move finish and the board settle. The count is taken after
        // them, and the next 600 must add nothing to it.
        Frames(600);
        int moves = InGameManager.Instance.move.Total;
        Frames(600);

        Assert.Equal((true, moves, true, 1f),
            (BoardManager.Instance.IsBoardStable(), InGameManager.Instance.move.Total, Editor.inGameContainer.Active, Time.Scale));
        Assert.Null(Stop());

        // Gives null while there is no such button, which is expected before the run and after the
        // stop.
        Button? Stop() => Editor.playPanels.GetAll<Button>().Find(static button => button.Label.Text == "Stop the player");
    }

    [Fact]
    public void The_panel_of_the_players_goes_back_to_its_place()
    {
        Open();
        // The popup borrows this panel, so its parent and its place among the siblings are noted
        // before it moves.
        var (home, place) = (Editor.testerPanel.Parent, Editor.testerPanel.SiblingIndex);
        Do(Editor.popupPanel.Show_AutoTester);
        Assert.True(Editor.popupPanel.GetAll<DropDown>().Count > 2);
        Do(Editor.popupPanel.GetAll<Button>().Find(static button => button.Label.Text == "OK")!.Click);
        Assert.Equal((home, place, false), (Editor.testerPanel.Parent, Editor.testerPanel.SiblingIndex, Editor.popupPanel.Active));
    }

    [Fact]
    public void A_lessons_words_go_with_its_test_play()
    {
        OpenLevels(1);
        Editor.aiOnOffToggle.IsSelected = false;
        // The play with a lesson comes first, so the one without would show a box that was left
        // over.
        foreach (var steps in new List<TutorialInfo>[] { [new("1,1-1,1-X-Match")], [] })
        {
            Editor.tutorialPanel.InitLists(steps);
            Do(Editor.buttonPlay.Click);
            // The box is searched among inactive parts too, because it is hidden when there is no
            // lesson.
            Assert.Equal(steps.Count > 0, Editor.inGameContainer.GetDown<TutorialBox>(inactiveToo: true)!.Active);
            Do(Editor.buttonEscape.Click);
        }
    }

    [Fact]
    public void What_fails_after_a_run_was_left_is_no_error_of_its_level()
    {
        OpenLevels(1);
        Do(Editor.buttonPlay.Click);
        Do(Editor.buttonEscape.Click);
        // The run was left before this error, so it must not be written down as a result of level
        // 1.
        Log.Error("The level was not saved");
        Frames(2);
        Assert.Empty(Rows);
    }
}
