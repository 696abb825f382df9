/*
 * Plays the map editor as a designer would and checks when it asks before unsaved work goes, and
 * what each answer leaves behind. A test opens the editor, makes a change (often the single slot
 * of Draw), then presses a button, types or closes the window, and picks a reply with Answer. The
 * tests share the Editor object and the Levels folder, which show what was kept and what was
 * written. Frames must pass between input and check, because the game loop handles queued input.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Maptool;

/// <summary>Nothing that a designer has made is lost without a word.</summary>
public sealed class UnsavedWorkTests : EditorTest
{
    const string Drop = "Drop the changes", GoOn = "Go on editing";

    [Fact]
    public void Another_level_waits_for_an_answer()
    {
        Open();
        Do(Editor.levelControl.buttonNext!.Click);
        Assert.Equal(2, Editor.levelControl.Value);

        Draw();
        Do(Editor.levelControl.buttonNext.Click);
        // Key.S pushes the cells down. The slot stands in row 4, so nine pushes would carry it off
        // the board if keys still reached the board behind the question. The "N" below proves that
        // they don't.
        for (int i = 0; i < 9; i++)
        {
            InputQueue.Tap(Key.S);
            Frames(2);
        }
        Answer(GoOn);
        Assert.Equal((2, "N"), (Editor.levelControl.Value, Editor.board.GetSlotData().Trim(',')));

        // Typing the number of the level that is already open counts as leaving it too. Level 2
        // was never saved, so dropping the changes brings it back empty.
        Type(Editor.levelControl, "2");
        Answer(Drop);
        Assert.Equal((2, ""), (Editor.levelControl.Value, Editor.board.GetSlotData().Trim(',')));

        Draw();
        Do(Editor.levelControl.buttonNext.Click);
        Answer(Drop);
        Assert.Equal((3, ""), (Editor.levelControl.Value, Editor.board.GetSlotData().Trim(',')));
    }

    [Fact]
    public void The_window_closes_only_when_it_may()
    {
        bool isClosed = false;
        Open();
        AppSignals.Quit += () => isClosed = true;
        Draw();
        AppSignals.CloseWindow();
        Frames(2);
        // Going on must cancel the close request completely, so that the second CloseWindow asks
        // again instead of quitting at once.
        Answer(GoOn);
        Assert.False(isClosed);

        AppSignals.CloseWindow();
        Frames(2);
        Answer(Drop);
        Assert.True(isClosed);
    }

    /// <summary>
    /// The first row has a level number of 0. The others have a usable number, 5, but a slash in
    /// the prefix, which would lead into another folder.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("no/name", 5)]
    [InlineData("../levels", 5)]
    public void A_save_that_is_refused_keeps_the_work(string prefix, int id)
    {
        Open();
        GameSettings.Current.prefix = prefix;
        Draw();
        Editor.levelControl.input.Text = $"{id}";
        Save();
        Answer("OK");
        Assert.Equal("N", Editor.board.GetSlotData().Trim(','));
        Assert.Empty(Directory.GetFileSystemEntries(Levels));
        // A refused save must not mark the work as saved, so closing the window still has to ask.
        AppSignals.CloseWindow();
        Frames(2);
        Answer(GoOn);
    }

    [Fact]
    public void Another_type_asks_only_where_there_is_work_to_lose()
    {
        Open();
        // The board is still empty here, so the type changes without a question. After Draw the
        // same step asks, and going on leaves the control at TimeLimit.
        Do(() => Editor.mapTypeControl.SetValue((int)MaptoolManager.MapType.TimeLimit));
        Assert.False(SystemDialog.IsUp);
        Answered();
        Draw();
        Do(() => Editor.mapTypeControl.SetValue((int)MaptoolManager.MapType.Common));
        Answer(GoOn);
        Assert.Equal((int)MaptoolManager.MapType.TimeLimit, Editor.mapTypeControl.GetValue());
    }

    /// <summary>The editor's panel can still be pressed while a level is tried, but changes nothing then.</summary>
    [Fact]
    public void A_level_that_is_tried_stays_as_it_is()
    {
        Open();
        Draw();
        Editor.blockMissionPanel.CreateMission(new Block_Normal(), 9);
        string before = Editor.GetGameJsonData().ToJson();
        Do(Editor.buttonPlay.Click);
        Assert.True(Editor.inGameContainer.Active);
        Picture.IsOn = true;
        Frames(1);
        Rect[] buttons = [Editor.levelControl.buttonNext!, Editor.widthControl.buttonPrev!, Editor.buttonSave, Editor.buttonClear, Editor.buttonPaste];
        foreach (var control in buttons.Append(Editor.moveControl.input))
        {
            // The digit follows the double click so that a text field which took the focus would
            // show it. For the buttons, two clicks also catch an action that needs more than one
            // press.
            DoubleClick(control);
            InputQueue.Add(new(InputKind.Text, Text: "7"));
            Frames(2);
        }
        Assert.Equal((true, false), (Editor.inGameContainer.Active, SystemDialog.IsUp));
        // This click comes during the trial and must not be kept for later: after the escape
        // button the level's data is compared with the copy taken before play.
        Do(Editor.levelControl.buttonNext!.Click);
        Do(Editor.buttonEscape.Click);
        Assert.Equal(before, Editor.GetGameJsonData().ToJson());
        Assert.Empty(Directory.GetFileSystemEntries(Levels));
        // Both presses of the double click count again now, one column each, from 9 to 7. This
        // shows that the panel was only held back during the trial.
        DoubleClick(Editor.widthControl.buttonPrev!);
        Assert.Equal(7, Editor.board.Width);
    }

    /// <summary>
    /// A crate stands in the top row. The cells are pushed up, down or to the left, or the board loses its top row (null).
    /// </summary>
    [Theory]
    [InlineData(Key.W, true)]
    [InlineData(Key.S, false)]
    [InlineData(Key.A, false)]
    [InlineData(null, true)]
    public void What_stands_on_a_row_goes_only_when_that_is_meant(Key? push, bool isAsked)
    {
        Open();
        Do(Editor.heightControl.buttonPrev!.Click);
        Assert.Equal(8, Editor.board.Height);
        // Rows count from below, so the crate in row 7 is at the top. Pushing up or cutting the
        // height to 7 would lose it. Pushing down moves it to row 6 and loses just the bare slot
        // of row 0, and pushing left moves it to column 3, so neither asks.
        for (int y = 0; y < 8; y++) Editor.board.CreateSlot(4, y, new Slot_Normal());
        Editor.board.SetBlock(4, 7, new Block_Box());
        Push();
        Assert.Equal(isAsked, SystemDialog.IsUp);
        if (!isAsked) return;
        Answer(GoOn);
        // The button has already asked for 7 rows, so both the board and the number in the field
        // must be back at 8.
        Assert.Equal((8, "8"), (Editor.board.Height, Editor.heightControl.input.Text));
        Assert.NotNull(Editor.board.GetBlock(4, 7, Layer.Block));
        Push();
        Answer("Take it away");
        Assert.Empty(Editor.board.GetAllBlocks());

        void Push()
        {
            if (push is { } key) InputQueue.Tap(key);
            else Do(Editor.heightControl.buttonPrev!.Click);
            Frames(3);
        }
    }

    [Fact]
    public void The_size_that_is_shown_is_that_of_the_board()
    {
        Open();
        // Sizes out of range are brought to the nearest limit, 25 to 20 and 0 to 1, and the field
        // must show the corrected number, not the typed one.
        Type(Editor.widthControl, "25");
        Type(Editor.heightControl, "0");
        Assert.Equal((20, 1, "20", "1"), (Editor.board.Width, Editor.board.Height, Editor.widthControl.input.Text, Editor.heightControl.input.Text));
    }

    [Fact]
    public void A_source_that_drops_nothing_is_named_before_it_is_lost()
    {
        Open();
        Draw();
        Save();
        // The level is saved and its message closed first, so the source added next is the one
        // unsaved thing. Its cell (4, 4) counts from 0, while the message counts from 1: row 5,
        // column 5.
        SystemDialog.GoBack();
        Frames(2);
        Editor.board.CreateDrop(4, 4);
        Do(Editor.levelControl.buttonNext!.Click);
        Assert.Contains(Scenes.Persistent.GetAll<Label>(), label => label.Text.Contains("row 5 from below, column 5"));
        Answer(GoOn);
        // Saving must name the same place as leaving does. Once the designer agrees to save
        // without the source, nothing is unsaved, and the next level opens without a question.
        Do(Editor.buttonSave.Click);
        Assert.Contains(Scenes.Persistent.GetAll<Label>(), label => label.Text.Contains("row 5 from below, column 5"));
        Answer("Save without them");
        Answered();
        SystemDialog.GoBack();
        Frames(2);
        Do(Editor.levelControl.buttonNext!.Click);
        Assert.Equal(2, Editor.levelControl.Value);
    }

    [Fact]
    public void A_message_that_is_still_being_typed_is_work()
    {
        Open();
        Editor.modeControlToggles[MaptoolManager.ControlMode.TutorialControl].IsSelected = true;
        Do(Editor.tutorialPanel.OnAdd);
        // The new, still empty message is saved first. What is unsaved afterwards is just the text
        // in the field, which is never confirmed with Enter, yet closing must ask and the level's
        // data must hold it.
        Save();
        SystemDialog.GoBack();
        Frames(2);
        Editor.tutorialPanel.GetAll<TextField>()[1].Focus();
        InputQueue.Add(new(InputKind.Text, Text: "Match"));
        Frames(2);
        AppSignals.CloseWindow();
        Frames(2);
        Answer(GoOn);
        Assert.Contains("-Match-", Editor.GetGameJsonData().tutorials);
    }

    /// <summary>The window waits for the server's reply: once the work is saved, it closes without a question.</summary>
    [Fact]
    public void A_window_that_is_closed_during_a_save_waits_for_it()
    {
        bool isClosed = false;
        Open();
        AppSignals.Quit += () => isClosed = true;
        Draw();
        // Both calls run in one step, so the request to close arrives before the save can have its
        // reply.
        Do(() =>
        {
            Editor.SaveMap();
            AppSignals.CloseWindow();
        });
        Assert.False(isClosed);
        PlayUntil(() => isClosed);
        Assert.Single(Directory.GetFiles(Levels, "001.json", SearchOption.AllDirectories));
    }

    /// <summary>A folder with the name of the level's file keeps the file from being written.</summary>
    [Fact]
    public void What_the_disk_refuses_is_said()
    {
        Open();
        Directory.CreateDirectory(LevelFile.RecordIn(LevelFile.DraftsIn(Levels), 1));
        Draw();
        Save();
        // The message has to name the file, or the designer couldn't tell what stands in the way.
        Assert.Contains(Scenes.Persistent.GetAll<Label>(), label => label.Text.Contains("001.json"));
    }

    /// <summary>
    /// Enter confirms the number. Without it the control would hold typed text that has not yet
    /// been applied to the editor.
    /// </summary>
    static void Type(InputControl control, string number)
    {
        control.input.Focus();
        InputQueue.Add(new(InputKind.Text, Text: number));
        InputQueue.Tap(Key.Enter);
        Frames(3);
    }

    /// <summary>
    /// Makes the smallest piece of work that can be lost: one slot, which GetSlotData gives as "N"
    /// among commas.
    /// </summary>
    void Draw()
    {
        Editor.board.CreateSlot(4, 4, new Slot_Normal());
        Frames(1);
    }

    /// <summary>
    /// Presses the button whose label is exactly the given text. The check comes first, so a
    /// question that never appeared fails with the missing answer's name and not with a null
    /// reference.
    /// </summary>
    static void Answer(string row)
    {
        var button = Scenes.Persistent.GetAll<Button>().Find(button => button.Label.Text == row);
        Assert.True(button != null, $"nobody asks: {row}");
        Do(button.Click);
    }
}
