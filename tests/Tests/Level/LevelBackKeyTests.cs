using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.Level;

public class LevelBackKeyTests : GameTest
{
    [Fact]
    public void ItClosesAPopupOverTheBoardBeforeItCallsForABreak()
    {
        Open();
        PopupManager.Instance.Open(E_Popup.PopupAsk);
        Frames(30);

        Assert.Equal((false, false), (PressBack(), PopupManager.Instance.IsOpendedPopup()));
        Assert.True(PressBack());
        Assert.False(PressBack());
    }

    /// <summary>
    /// The second click of a double click falls on the popup that asks whether to leave. It must not count as the answer.
    /// </summary>
    [Theory]
    [InlineData(4)]
    [InlineData(26)]
    public void ADoubleClickOnTheWayOutCostsNoLife(int between)
    {
        Open();
        Assert.True(PressBack());
        Frames(30);
        var leave = PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(static button => button.Label.Term == "Level_Leave")!;
        DoubleClick(leave, between);
        Assert.Equal(E_Popup.PopupIngameQuit, PopupManager.Instance.GetCurrentPopupType());
    }

    /// <summary>The second click on the way back into the level falls on the board, where it must not waste a move.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(26)]
    public void ADoubleClickOnTheWayBackSetsNoPieceOff(int between)
    {
        Open(level: 30);
        Assert.True(PressBack());
        Frames(30);
        var resume = PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(static button => button.Label.Term == "Level_Resume")!;
        var place = resume.ToScreen(default);
        var cell = CorvaltonIngameManager.Current!.InputAssistant!.Raycast(place)!;
        cell.Blocks[Layer.Block]!.Delete(isActivateCollect: false);
        BoardManager.Instance.CreateBlock(cell.index, new("S1", "H"), reduceDropInfo: false);
        int moves = InGameManager.Instance.move.Count;

        DoubleClick(resume, between);
        Assert.Equal(moves, InGameManager.Instance.move.Count);
        Swipe(place, 0, rest: 10);
        Assert.Equal(moves - 1, InGameManager.Instance.move.Count);
    }

    static void Open(int level = 12)
    {
        Assets.Add(PopupTemplates.List());
        PlayerDataManager.LoadLocalData();
        LevelScene.Build(Scenes.Active, level, MapDataLoader.Load(level));
        Frames(60);
    }

    /// <summary>Presses the back key. True if the game is paused afterwards.</summary>
    static bool PressBack()
    {
        InputQueue.Tap(Key.Escape);
        Frames(2);
        return PopupManager.Instance.GetCurrentPopupType() == E_Popup.PopupIngamePause;
    }
}
