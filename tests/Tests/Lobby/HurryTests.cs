/*
 * Checks that a tap speeds time up while the lobby shows what was won, and no longer does so once
 * the player has the input back.
 */
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Tests.Story;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class HurryTests : LobbyVisit
{
    [Fact]
    public void ATapHurriesTheShowOfWhatWasWonAndNothingElse()
    {
        var won = CorvaltonIngameManager.gameEndInfo;
        (won.coinCount, won.level, won.isBooked) = (30, 4, true);
        UIManagerLobby.isGetStar = true;
        Enter(Player(1));
        Assert.False(Lobby.HasInput);

        Tap();
        Assert.True(Time.Scale > 1);

        WaitUntil(static () => Lobby.HasInput);
        Frames(1);
        Tap();
        Assert.Equal(1, Time.Scale);
    }

    static void Tap()
    {
        // Press and release get a frame each, so the game sees both.
        InputQueue.Press(Screen.Width / 2, 5);
        Frames(1);
        InputQueue.Release(Screen.Width / 2, 5);
        Frames(1);
    }
}
