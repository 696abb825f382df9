using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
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
        for (int i = 0; i < 9; i++)
        {
            InputQueue.Tap(Key.S);
            Frames(2);
        }
        Answer(GoOn);
        Assert.Equal((2, "N"), (Editor.levelControl.Value, Editor.board.GetSlotData().Trim(',')));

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
        Answer(GoOn);
        Assert.False(isClosed);

        AppSignals.CloseWindow();
        Frames(2);
        Answer(Drop);
        Assert.True(isClosed);
    }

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
        AppSignals.CloseWindow();
        Frames(2);
        Answer(GoOn);
    }

    [Fact]
    public void Another_type_asks_only_where_there_is_work_to_lose()
    {
        Open();
        Do(() => Editor.mapTypeControl.SetValue((int)MaptoolManager.MapType.TimeLimit));
        Assert.False(SystemDialog.IsUp);
        Answered();
        Draw();
        Do(() => Editor.mapTypeControl.SetValue((int)MaptoolManager.MapType.Common));
        Answer(GoOn);
        Assert.Equal((int)MaptoolManager.MapType.TimeLimit, Editor.mapTypeControl.GetValue());
    }

    /// <summary>A folder stands where the file belongs.</summary>
    [Fact]
    public void What_the_disk_refuses_is_said()
    {
        Open();
        Directory.CreateDirectory(LevelFile.RecordIn(Levels, 1));
        Draw();
        Save();
        Assert.Contains(Scenes.Persistent.GetAll<Label>(), label => label.Text.Contains("001.json"));
    }

    void Draw()
    {
        Editor.board.CreateSlot(4, 4, new Slot_Normal());
        Frames(1);
    }

    static void Answer(string row)
    {
        var button = Scenes.Persistent.GetAll<Button>().Find(button => button.Label.Text == row);
        Assert.True(button != null, $"nobody asks: {row}");
        Do(button.Click);
    }
}
