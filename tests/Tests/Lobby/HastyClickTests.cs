using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Gallery;
using Xunit;

namespace Velmorra.Tests.Lobby;

public class HastyClickTests : GameTest
{
    /// <summary>The first click turns the page, which brings another button to the same place.</summary>
    [Theory]
    [InlineData("album/box tells", "Albums")]
    [InlineData("album/offline", "Lobby_Waiting_Back")]
    public void ADoubleClickDoesWhatAClickDoes(string scene, string button) =>
        Assert.Equal(After(1, scene, button), After(2, scene, button));

    /// <summary>Clicks a button of a scene once or twice. Returns the popup and the buttons that the player then sees.</summary>
    static (E_Popup, string) After(int clicks, string scene, string name)
    {
        var shown = GalleryScene.Find(scene);
        shown.Enter();
        for (int i = 0; i < 4; i++)
        {
            Frames((int)(shown.After * 15) + 15);
            Sprites.WaitUntilReady();
        }
        var place = Buttons().Find(button => button.Label.Term == name || button.Name == name)!.ToScreen(default);
        for (int i = 0; i < clicks; i++) Swipe(place, 0, rest: 12);
        Frames(60);
        return (PopupManager.Instance.GetCurrentPopupType(), string.Join(' ', Buttons().Select(static button => button.Name)));
    }

    static List<Button> Buttons() => Scenes.Active.GetAll<Button>().FindAll(static button => button.IsRunning);
}
