using Velmorra.Data;
using Velmorra.Engine.Input;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Net;

public class BuildCheckTests : ServerTest
{
    /// <summary>The popup stays whatever is pressed, and so does the title behind it.</summary>
    [Fact]
    public void AForcedUpdateCannotBeClosed()
    {
        StartGame(StartServer(build: new() { id = 1, is_force_update = 1 }), () => PopupManager.Instance.IsOpendedPopup());
        Frames(60);
        InputQueue.Press(10, 10);
        InputQueue.Release(10, 10);
        InputQueue.Add(new(InputKind.KeyDown, Key: Key.Escape));
        Frames(300);

        Assert.Equal(E_Popup.PopupAsk, PopupManager.Instance.GetCurrentPopupType());
        Assert.True(SceneControlManager.IsIn(E_SCENE.FirstLoadScene));
        Assert.Null(Velmorra.Net.NetworkManager.token);
    }

    [Theory]
    [InlineData("1.10.0", true)]
    [InlineData("1.9.0", false)]
    public void OnlyOlderVersionsMustBeUpdated(string needed, bool mustUpdate)
    {
        AppVersion.Text = "1.9.0";

        StartGame(StartServer(build: new() { is_force_update = 1, android = needed }), () => PopupManager.Instance.IsOpendedPopup() || IsLoggedIn);

        Assert.Equal(mustUpdate, !IsLoggedIn);
    }
}
