using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Framework;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.Level;

public class LevelBackKeyTests : GameTest
{
    [Fact]
    public void ItClosesAPopupOverTheBoardBeforeItCallsForABreak()
    {
        Assets.Add(PopupTemplates.List());
        PlayerDataManager.LoadLocalData();
        LevelScene.Build(Scenes.Active, 12, MapDataLoader.Load(12));
        Frames(60);
        PopupManager.Instance.Open(E_Popup.PopupAsk);
        Frames(30);

        Assert.Equal((false, false), (PressBack(), PopupManager.Instance.IsOpendedPopup()));
        Assert.True(PressBack());
        Assert.False(PressBack());
    }

    /// <summary>Whether the player has a break afterwards.</summary>
    static bool PressBack()
    {
        InputQueue.Tap(Key.Escape);
        Frames(2);
        return PopupManager.Instance.GetCurrentPopupType() == E_Popup.PopupIngamePause;
    }
}
