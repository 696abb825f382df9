/*
 * Checks the panel that edits the steps of a level's tutorial. The panel reads steps from strings
 * and writes them back with GetValue, joined by a slash. The current step and the board share the
 * highlighted cells: picking a row shows its cells on the board, and marking a cell on the board
 * changes the step. The constructor therefore builds the editor, opens the tutorial tab and lays 5
 * by 5 slots to mark.
 */
using System.Numerics;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class LessonPanelTests : GameTest
{
    /// <summary>
    /// The parts, split by dashes, are the cells (joined by colons), the start cell, the direction,
    /// the text and a number.
    /// </summary>
    const string Up = "2,3:2,4-2,3-U-MatchRow-0.8", Touch = "1,1-1,1-N-FireLine-1";

    readonly MaptoolTutorialSelectPanel panel;
    readonly MaptoolBoard board;
    readonly Toggle tab;

    public LessonPanelTests()
    {
        // Sets the screen to the size the scene is laid out for, before it is built.
        Screen.SetSize(MaptoolScene.Size.X, MaptoolScene.Size.Y);
        var editor = Enter(MaptoolScene.Build([])).Get<MaptoolManager>()!;
        Frames(2);
        (panel, board, tab) = (editor.tutorialPanel, editor.board, editor.modeControlToggles[MaptoolManager.ControlMode.TutorialControl]);
        tab.IsSelected = true;
        for (int x = 0; x < 5; x++)
            for (int y = 0; y < 5; y++) board.CreateSlot(x, y, new Slot_Normal());
    }

    MaptoolTutorialSelect[] Rows => [.. panel.GetAll<MaptoolTutorialSelect>()];
    TextField[] Fields => [.. panel.GetAll<TextField>()];
    string Marks => string.Join(' ', board.GetTutorialHighlightSlots());

    /// <summary>
    /// Types as a player does. Enter ends the input, and the frames let the panel take over the
    /// text.
    /// </summary>
    void Type(TextField field, string text)
    {
        field.Focus();
        InputQueue.Add(new(InputKind.Text, Text: text));
        InputQueue.Tap(Key.Enter);
        Frames(3);
    }

    [Fact]
    public void StepsComeBackAsTheyWereWhicheverIsLookedAt()
    {
        panel.InitLists([new(Up), new(Touch)]);
        Assert.Equal("(2, 3) (2, 4)", Marks);
        Rows[1].GetDown<Toggle>()!.Click();
        Assert.Equal("(1, 1)", Marks);
        Rows[0].GetDown<Toggle>()!.Click();
        Assert.Equal($"{Up}/{Touch}", panel.GetValue());
        Assert.Equal("[Up] : 2 : MatchRow", Rows[0].GetAll<Label>().First(label => label.Text != "").Text);
    }

    [Fact]
    public void ADoubleClickOnACrossRemovesOneStep()
    {
        panel.InitLists([new(Up), new(Touch), new(Up)]);
        Frames(2);
        // After the first click the next row moves up under the pointer, and the second click must
        // not remove it as well.
        DoubleClick(Rows[0].GetAll<Button>()[^1], between: 12);
        Assert.Equal($"{Touch}/{Up}", panel.GetValue());
    }

    [Fact]
    public void ANewStepTakesItsCellsFromTheBoardAndItsWordsFromTheFields()
    {
        panel.OnAdd();
        Assert.Equal("-0,0-U--1", panel.GetValue());
        board.CreateTutorial(3, 1);
        board.CreateTutorial(3, 2);
        // Marking a cell a second time doesn't add it again but makes it the start, hence 3,2 in
        // the second part.
        board.CreateTutorial(3, 2);
        // A dash would split the step and a slash would split the list, so both must be dropped
        // from the text.
        Type(Fields[1], "Fire-Li/ne");
        panel.GetDown<DropDown>()!.Selected = 3;
        // The number was 1 before. The minus sign is dropped and the rest is added behind it,
        // which gives 1.25.
        Type(Fields[0], "-.25");
        Assert.Equal("3,1:3,2-3,2-U-FireLine-1.25", panel.GetValue());
    }

    /// <summary>On a slow machine the press and the release of a click may fall into one frame.</summary>
    [Fact]
    public void AShortClickMakesACellTheStart()
    {
        panel.OnAdd();
        Frames(2);
        foreach (var (x, y) in new[] { (3, 1), (3, 2) })
        {
            var place = board.rt.ToScreen(board.rt.Corner + new Vector2(x + 0.5f, y + 0.5f) * board.GetSlotSize());
            InputQueue.Press(place.X, place.Y);
            InputQueue.Release(place.X, place.Y);
            // The first click must be handled before the next one is queued. The start is the cell
            // clicked last.
            Frames(3);
        }
        Assert.Equal("3,1:3,2-3,2-U--1", panel.GetValue());
    }

    [Fact]
    public void TheMarksComeAndGoWithThePanelAndWithTheCurrentStep()
    {
        panel.InitLists([new(Up), new(Touch)]);
        panel.Active = false;
        Assert.Equal("", Marks);
        panel.Active = true;
        Assert.Equal("(2, 3) (2, 4)", Marks);

        // This step isn't the current one, so the marks of the other must stay.
        panel.OnRemove(Rows[1]);
        Assert.Equal("(2, 3) (2, 4)", Marks);
        panel.OnRemove(Rows[0]);
        Assert.Equal(("", ""), (Marks, panel.GetValue()));
        // With no step left, a cell marked on the board must not create one.
        board.CreateTutorial(0, 0);
        Assert.Equal("", panel.GetValue());
    }
}
