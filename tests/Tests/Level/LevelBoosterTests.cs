using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Tests.Match3;
using Xunit;

namespace Velmorra.Tests.Level;

public sealed class LevelBoosterTests : BoardTest
{
    /// <summary>
    /// The player follows the lesson, but now and then presses any other button in view. The lesson must always be able to go on.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(13)]
    [InlineData(18)]
    [InlineData(24)]
    public void NoTapLeavesALessonWithoutAWayOn(int number)
    {
        int seed = Environment.TickCount;
        var chance = new Random(seed);
        var lesson = Open(number).TutorialAssistant!;
        for (int i = 0; i < 400 && lesson.IsActive; i++)
        {
            var buttons = Scenes.Active.GetAll<Button>().FindAll(button => button.IsRunning);
            int what = chance.Next(buttons.Count + 2);
            if (what < buttons.Count) Press(buttons[what]);
            else if (lesson.CurrentTutorial is { } step)
            {
                var end = step.startSlot + (step.Way is { } way ? Directions.DirectionToVector2Int(way) : default);
                Drag((step.startSlot.X, step.startSlot.Y), (end.X, end.Y));
            }
            Frames(chance.Next(40));
        }
        Assert.False(lesson.IsActive, $"seed {seed}: it never ends");
        Assert.Equal(1, PlayerDataManager.GetItemCount(ItemType.BoosterHammer));

        Scenes.Register("Again", scene => LevelScene.Build(scene, number, MapDataLoader.Load(number)));
        Scenes.Load("Again");
        Frames(90);
        Assert.NotSame(lesson, InGameManager.Instance.TutorialAssistant);
        Assert.False(InGameManager.Instance.TutorialAssistant!.IsActive, "the next try teaches it all again");
    }

    /// <summary>
    /// The lesson waits for a press on a booster's button. A move on the board must not count instead, since the next step needs
    /// the booster.
    /// </summary>
    [Fact]
    public void NoMoveTakesThePlaceOfThePressOnATaughtButton()
    {
        var level = Open(5);
        int moves = 0;
        level.AddEvent(InGameManager.EventType.Swap, _ => moves++);
        var taught = level.TutorialAssistant!.CurrentTutorial!.startSlot;
        Drag((taught.X, taught.Y), (taught.X, taught.Y + 1));
        Frames(30);
        Assert.Equal(0, moves);
    }

    [Fact]
    public void APressInABreakIsNotForTheBooster()
    {
        var level = Open(12);
        Press(Scenes.Active.GetAll<IngameBoosterButton>()[0]);
        Assert.True(Board.isInputLock);
        BtnOption.OpenPopup();
        Frames(30);
        Press(PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<Toggle>()!);
        Assert.Equal("0,0,0,0", level.GetTotalBoosterUseCount());

        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(30);
        Drag((4, 4), (4, 4));
        Assert.Equal("1,0,0,0", level.GetTotalBoosterUseCount());
    }

    [Fact]
    public void TheBackKeyLetsGoOfABoosterBeforeItCallsForABreak()
    {
        var level = Open(12);
        Press(Scenes.Active.GetAll<IngameBoosterButton>()[0]);
        InputQueue.Tap(Key.Escape);
        Frames(30);
        Assert.False(Scenes.Active.GetDown<BoosterControllerUI>(inactiveToo: true)!.Active || PopupManager.Instance.IsOpendedPopup());
        Drag((4, 4), (4, 4));
        Assert.Equal("0,0,0,0", level.GetTotalBoosterUseCount());

        InputQueue.Tap(Key.Escape);
        Frames(30);
        Assert.Equal(E_Popup.PopupIngamePause, PopupManager.Instance.GetCurrentPopupType());
    }

    /// <summary>
    /// The second half of a double click must not press what has just appeared under the pointer. This is the button that starts
    /// the shuffle, or the gear that takes the place of the closing cross.
    /// </summary>
    [Fact]
    public void ADoubleClickChoosesABoosterAndSpendsNone()
    {
        var level = Open(30);
        PlayerDataManager.GainItem(ItemType.BoosterShuffle, 1, EarnedBy.Default, "", "");
        var overlay = Scenes.Active.GetDown<BoosterControllerUI>(inactiveToo: true)!;
        foreach (var kind in (Booster.Type[])[Booster.Type.Hammer, Booster.Type.Shuffler])
        {
            DoubleClick(Scenes.Active.GetAll<IngameBoosterButton>()[(int)kind]);
            Assert.True(overlay.Active);
            DoubleClick(overlay.GetAll<Button>()[^1]);
            Assert.False(overlay.Active || PopupManager.Instance.IsOpendedPopup());
        }
        Assert.Equal("0,0,0,0", level.GetTotalBoosterUseCount());
    }

    /// <summary>On a slow machine, the hand is already on its way to the board when the second click is handled.</summary>
    [Fact]
    public void AHastyDoubleClickOnABoosterLeavesItChosen()
    {
        Open(30);
        var hammer = Scenes.Active.GetAll<IngameBoosterButton>()[0].ToScreen(default);
        for (int way = 0; way <= 60; way += 60)
        {
            InputQueue.Press(hammer.X, hammer.Y);
            InputQueue.MoveTo(hammer.X + way, hammer.Y);
            InputQueue.Release(hammer.X + way, hammer.Y);
        }
        Frames(30);
        Assert.True(Scenes.Active.GetDown<BoosterEnabler>()!.isSelecting);
    }

    /// <summary>
    /// The player double-clicks the price of a booster. The second click lands on the board below, and must not use the booster
    /// there.
    /// </summary>
    [Fact]
    public void WhatWasJustBoughtWaitsForItsPlace()
    {
        var level = Open(30);
        PlayerDataManager.GainCoin(2000, EarnedBy.Default, "", "");
        Press(Scenes.Active.GetAll<IngameBoosterButton>()[(int)Booster.Type.Roller]);
        Frames(40);
        DoubleClick(PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(static button => button.Label.Text == "900")!);
        Frames(40);
        Assert.Equal(("0,0,0,0", 3), (level.GetTotalBoosterUseCount(), PlayerDataManager.GetItemCount(ItemType.BoosterVBomb)));
        Drag((4, 4), (4, 4));
        Assert.Equal("0,0,1,0", level.GetTotalBoosterUseCount());
    }

    /// <summary>The hammer isn't used up, and waits for another cell.</summary>
    [Fact]
    public void AHammerIsNotSpentOnWhatItCannotBreak()
    {
        var level = Open(12);
        Board.CreateBlock((4, 4), new("V2", "3_3_R_9"));
        Press(Scenes.Active.GetAll<IngameBoosterButton>()[0]);
        Drag((5, 5), (5, 5));
        Frames(30);
        Assert.Equal(("0,0,0,0", 1), (level.GetTotalBoosterUseCount(), PlayerDataManager.GetItemCount(ItemType.BoosterHammer)));
        var piece = Board.slotList.Find(static cell => cell.Blocks.Top?.info is Block_Normal)!.index;
        Drag((piece.X, piece.Y), (piece.X, piece.Y));
        Assert.Equal(("1,0,0,0", 0), (level.GetTotalBoosterUseCount(), PlayerDataManager.GetItemCount(ItemType.BoosterHammer)));
    }

    [Fact]
    public void APressIsRefusedWhileTheBoardMoves()
    {
        Open(12);
        var hammer = Scenes.Active.GetAll<IngameBoosterButton>()[0];
        var enabler = Scenes.Active.GetDown<BoosterEnabler>()!;
        Cell(4, 4).SetState(SlotObject.SlotState.Transform);
        Press(hammer);
        Assert.False(enabler.isSelecting);
        Cell(4, 4).SetState(SlotObject.SlotState.Normal);
        Frames(60);
        Press(hammer);
        Assert.True(enabler.isSelecting);
    }

    /// <summary>
    /// The panel is a row of boosters that no level uses yet. The board must stay locked while the panel highlights a booster.
    /// </summary>
    [Theory]
    [InlineData(0, "Hammer")]
    [InlineData(3, "Shuffle")]
    [InlineData(4, "A little break")]
    public void TheBoardWaitsWhileAnItemOfThePanelStandsOut(int item, string name)
    {
        Open(12);
        var panel = new InGameItemPanelController(Scenes.Active.GetDown<BoosterEnabler>()!);
        Scenes.Active.GetDown<IngameBoosterButton>()!.Parent!.Children.Add(panel);
        panel.Show(1);
        panel.Show(item);
        Assert.Equal((true, name), (Board.isInputLock, panel.GetAll<Label>().First(static label => label.Term != null).Text));
        panel.Hide();
        Assert.False(Board.isInputLock);
        Assert.DoesNotContain(panel.GetAll<Label>(), static label => label.Term != null);
    }

    static CorvaltonIngameManager Open(int number)
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = number, coin = 1, life = 5 }));
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.GainItem(ItemType.BoosterHammer, 1, EarnedBy.Default, "", "");
        LevelScene.Build(Scenes.Active, number, MapDataLoader.Load(number));
        Frames(90);
        return CorvaltonIngameManager.Current!;
    }

    static void Press(Rect control)
    {
        var place = control.ToScreen(default);
        InputQueue.Press(place.X, place.Y);
        InputQueue.Release(place.X, place.Y);
        Frames(3);
    }
}
