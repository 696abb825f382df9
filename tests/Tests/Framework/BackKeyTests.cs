/*
 * Sends Escape through the input queue and checks who receives it: the popup on top, the scene or
 * nobody. `Room` is the current scene and counts how often it is asked, so a count of 0 proves
 * that the key stopped earlier. The constructor must register the popup's template before a test
 * opens it.
 */
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class BackKeyTests : GameTest
{
    sealed class Room : SceneClass
    {
        public int Asked;
        public bool IsTeaching;
        public override void OnPressEscapeButton() => Asked++;
        public override bool CheckTutorial() => IsTeaching;
    }

    readonly Room room = new();

    public BackKeyTests()
    {
        Assets.Add(new PopupList { dicPopupList = { [E_Popup.PopupAsk] = PopupAsk.Template } });
        Enter(new SceneObject { Components = { room } });
    }

    static void PressBack()
    {
        InputQueue.Tap(Key.Escape);
        Frames(2);
    }

    [Fact]
    public void ItClosesThePopupOnTopIfThatAllowsItAndElseAsksTheScene()
    {
        var popup = PopupManager.Instance.Open(E_Popup.PopupAsk);
        // A popup that refuses to close still uses up the key, so the room is not asked.
        popup.canBackButtonClose = false;
        PressBack();
        Assert.Equal((popup, 0), (PopupManager.Instance.GetCurrentPopup(), room.Asked));

        popup.canBackButtonClose = true;
        PressBack();
        Assert.Equal((null, 0), (PopupManager.Instance.GetCurrentPopup(), room.Asked));
        PressBack();
        Assert.Equal(1, room.Asked);
    }

    [Fact]
    public void NothingHappensWhileSomethingElseHasTheScreen()
    {
        room.IsTeaching = true;
        PressBack();
        room.IsTeaching = false;

        Loading.Instance.ShowLoading("");
        PressBack();
        Loading.Instance.HideLoading();
        // The loading overlay needs time to fade, or it could block the next press in place of the
        // text field.
        Frames(30);

        var field = Enter(new TextField(300));
        field.Focus();
        PressBack();
        Assert.False(field.IsFocused);

        Scenes.Register(nameof(E_SCENE.Lobby), _ => { });
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.None, 1, 0);
        PressBack();
        Assert.Equal(0, room.Asked);
    }
}
