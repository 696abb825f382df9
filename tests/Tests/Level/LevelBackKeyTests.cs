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

    static void Open()
    {
        Assets.Add(PopupTemplates.List());
        PlayerDataManager.LoadLocalData();
        LevelScene.Build(Scenes.Active, 12, MapDataLoader.Load(12));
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
