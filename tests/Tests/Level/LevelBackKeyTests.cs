using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Framework;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.Level;

public class LevelBackKeyTests : GameTest
{
    [Fact]
    public void ItClosesAPopupOverTheBoardBeforeItAsksForTheOptions()
    {
        Assets.Add(PopupTemplates.List());
        LevelScene.Build(Scenes.Active, level: 1);
        Frames(60);
        PopupManager.Instance.Open(E_Popup.PopupAsk);
        Frames(30);

        Assert.Equal((false, false), (PressBack(), PopupManager.Instance.IsOpendedPopup()));
        Assert.True(PressBack());
        Assert.False(PressBack());
    }

    /// <summary>Whether the options are open afterwards.</summary>
    static bool PressBack()
    {
        InputQueue.Tap(Key.Escape);
        Frames(2);
        return Scenes.Active.Children.Any(thing => thing.Name == "Level_Paused");
    }
}
