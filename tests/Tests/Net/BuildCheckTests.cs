/*
 * Starts the game at a server that demands an update, and checks that the demand blocks the login,
 * can't be dismissed and isn't stacked. Each test names the required build when it starts the
 * server, then waits for a popup or, where the version may be good enough, for a login.
 */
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
        // Without a token no login has taken place behind the popup.
        Assert.Null(Velmorra.Net.NetworkManager.token);
    }

    /// <summary>A game without a login checks again and again. One popup is enough, unless another one has covered it.</summary>
    [Fact]
    public void TheDemandToUpdateOpensOnce()
    {
        StartGame(StartServer(build: new() { id = 1, is_force_update = 1 }), static () => PopupManager.Instance.IsOpendedPopup());
        var demand = PopupManager.Instance.GetCurrentPopup();
        Check();
        Assert.Same(demand, PopupManager.Instance.GetCurrentPopup());

        var other = PopupManager.Instance.Open(E_Popup.PopupAsk);
        Check();
        // The check found the demand covered, so it has put one on top again.
        Assert.False(other.IsOnTop);

        static void Check()
        {
            Task<bool>? check = null;
            Play(() => check = Velmorra.Net.BuildCheck.Run());
            Assert.False(Await(check!));
        }
    }

    /// <summary>
    /// Versions compare number by number: 1.10.0 is newer than 1.9.0, though as text it would sort
    /// before it. A game that has just the needed version may go on.
    /// </summary>
    [Theory]
    [InlineData("1.10.0", true)]
    [InlineData("1.9.0", false)]
    public void OnlyOlderVersionsMustBeUpdated(string needed, bool mustUpdate)
    {
        // The version must be set before the game starts, since the check runs during the start.
        AppVersion.Text = "1.9.0";

        StartGame(StartServer(build: new() { is_force_update = 1, android = needed }), () => PopupManager.Instance.IsOpendedPopup() || IsLoggedIn);

        Assert.Equal(mustUpdate, !IsLoggedIn);
    }
}
