using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Gallery;
using Velmorra.Lobby;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>A developer's own scene without a lobby, in which a room can be built to its end.</summary>
public sealed class RoomAloneTests : GameTest
{
    const int MostFrames = 20_000;

    [Fact]
    public void ARoomCanBeBuiltWithoutTheLobby()
    {
        var errors = new List<string>();
        GalleryScene.Find("rooms/test").Enter(errors.Add);
        Frames(5);
        Assert.True(SceneControlManager.IsIn(E_SCENE.TestScene));
        Play(Test.Instance.OnPressGameStart);
        string says = "";
        for (int frame = 0; frame < MostFrames && says != "Clear"; frame++)
        {
            Sprites.WaitUntilReady();
            Frames(1);
            if (frame % 10 == 0) MainThread.Post(Press);
            says = Scenes.Active.GetAll<Button>().Find(static button => button.Name == "Build")!.Label.Text;
        }
        Assert.Equal(("Clear", ""), (says, string.Join('\n', errors)));
        Assert.Empty(Dues.Of<DueBox>());
    }

    /// <summary>Goes on with whatever is open: skips a scene, picks the last of the looks, or builds the next thing.</summary>
    static void Press()
    {
        if (PopupManager.Instance.GetCurrentPopup() is { } popup) popup.Object.GetAll<Button>().Find(static button => button.Name == "Skip")?.Click();
        else if (Scenes.Find<UIIconSelectMenu>() is { } looks)
        {
            var buttons = looks.Object.GetAll<Button>().FindAll(static button => button.IsRunning);
            buttons[^2].Click();
            buttons[^1].Click();
        }
        else if (EpisodeRigManager.Instance.skeletonGraphic.Data != null && !UIManagerLobby.Instance.isBuilding) Test.Instance.OnPressBuild();
    }
}
