/*
 * Plays a level to its win, ends the game at a chosen moment and in a chosen way, then starts it
 * again and compares the player's record with the server's database. The path runs from EnterLobby
 * through Begin into the level, where Collect meets the only goal and Has waits for the moment.
 * The coins and cups to expect are read before the game ends, since the later starts are measured
 * against them. One test clock serves both the server and the game.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Level;

/// <summary>The program ends somewhere between a level's last goal and the lobby.</summary>
public sealed class WinKillTests : ServerTest
{
    /// <summary>
    /// The record before the win. Afterwards it must read level 51, 8 stars, 5 lives and a streak
    /// of 4.
    /// </summary>
    const int Level = 50, Coins = 1000, Stars = 7, Lives = 5, Streak = 3;

    public enum Moment { LastGoal, Praise, Fireworks, ClearPopup, WayHome, Home }

    /// <summary>How the program ends: by its window, by a kill, or by its window while the server can't be reached.</summary>
    public enum End { Closed, Killed, Unheard }

    readonly TestClock time = new() { Utc = new(2027, 1, 5, 20, 0, 0, DateTimeKind.Utc) };

    /// <summary>The player must have the win and its rewards exactly once. The server must count one win with its cups.</summary>
    [Theory]
    [InlineData(Moment.LastGoal, End.Closed)]
    [InlineData(Moment.Praise, End.Closed)]
    [InlineData(Moment.Praise, End.Killed)]
    [InlineData(Moment.Praise, End.Unheard)]
    [InlineData(Moment.Fireworks, End.Closed)]
    [InlineData(Moment.ClearPopup, End.Closed)]
    [InlineData(Moment.WayHome, End.Closed)]
    [InlineData(Moment.Home, End.Closed)]
    public void AWinIsHadOnce(Moment moment, End end)
    {
        (Clock, HoldsContests) = (time, true);
        var server = StartServer();
        Preferences.SetString("UserData", Json.Write(new UserData
        {
            gid = Level, coin = Coins,
            star = Stars, life = Lives, success_count = Streak, nickname = "Ann",
        }));
        foreach (string seen in new[] { "Prologe", "InitDialog", "InitAlbumTutorial", "InitFirstCollect" }) Preferences.SetInt(seen, 1);
        Preferences.Flush();
        EnterLobby(server);
        Begin();
        // The server goes only after the login and the level's start, so the win is what it
        // doesn't hear of.
        if (end == End.Unheard) StopServer();

        Play(() =>
        {
            // The window closes in the same step as the last goal, so for this moment nothing else
            // is collected.
            Collect();
            if (moment == Moment.LastGoal) AppSignals.CloseWindow();
        });
        if (moment != Moment.LastGoal)
        {
            // Pieces go on falling, and one more is collected.
            Play(Collect);
            PlayUntil(() => Has(moment));
            if (end != End.Killed) Play(AppSignals.CloseWindow);
        }
        // Without a count of its own for the show, the win is expected to bring one cup.
        int cups = CorvaltonIngameManager.gameEndInfo.eventCoinCount.GetValueOrDefault(GameEndInfo.EventType.TalentShow, 1);
        // Paid and unpaid coins are added, so the sum is the same on either side of the payment:
        // 1000 with 30 due, or 1030 with none due.
        int coins = PlayerDataManager.Coin + Dues.Of<GameEndInfo>().Sum(static won => won.coinCount);
        EndGame();
        // The old port keeps the address in "server" valid for the next starts.
        if (end == End.Unheard) StartServer(server.Port);

        // The first start may still pay what is due. The second shows that nothing is paid again.
        for (int start = 0; start < 2; start++)
        {
            EnterLobby(server);
            Assert.Equal((Level + 1, Stars + 1, Lives, Streak + 1, coins),
                (PlayerDataManager.Level, PlayerDataManager.Star, PlayerDataManager.Life,
                PlayerDataManager.LevelSuccessCount, PlayerDataManager.Coin));
            Assert.Equal(moment == Moment.LastGoal ? 1 : 2, PlayerDataManager.GetCollectData()[^1].mission_value);
            // The server may book the win after the lobby is already there, so the query is
            // repeated until a place exists.
            PlayUntil(() => Read("select count(*) from contest_place") == 1);
            Assert.Equal((1, cups), (Read("select count(*) from attempt where cleared"), Read("select score from contest_place")));
            EndGame();
        }
        // Without this, a win that brought no coins at all would pass the comparisons above.
        Assert.True(coins > Coins);
    }

    void EnterLobby(Uri server)
    {
        PlayerNeeds.Clock = time;
        StartGame(server, static () => IsLoggedIn && UIManagerLobby.IsLive && !SceneControlManager.Instance.IsChanging);
    }

    static void Begin()
    {
        var record = MapDataLoader.Load(12)!;
        // One red piece is now enough, so a single Collect wins the level.
        record.missions = "N:R:1";
        CorvaltonIngameManager.gameStartMapData = record;
        Play(static () => SceneControlManager.Instance.LoadScene(E_SCENE.Game));
        PlayUntil(static () => CorvaltonIngameManager.Current is { gameID: not 0, SwapAssistant.isBoardInitialized: true });
    }

    static void Collect()
    {
        var red = BoardManager.Instance.GetBlocks(new BlockKey("N", "R"), isSearchableCheck: false)[0];
        CorvaltonIngameManager.Current!.Collect("NR", new(red));
    }

    /// <summary>
    /// The last two cases also act: through GoOn they close the popup of the win, or the game would
    /// stay at it.
    /// </summary>
    static bool Has(Moment moment) => moment switch
    {
        Moment.Praise => Scenes.Active.GetDown<WinCheer>() != null,
        Moment.Fireworks => InGameManager.Instance.state == InGameManager.GameState.Stop && BoardManager.Instance.workingActivates.Count > 0,
        Moment.ClearPopup => PopupManager.Instance.GetCurrentPopup() is PopupGameClear,
        Moment.WayHome => GoOn() && SceneControlManager.Instance.IsChanging,
        _ => GoOn() && UIManagerLobby.IsLive && !SceneControlManager.Instance.IsChanging,
    };

    static bool GoOn()
    {
        if (PopupManager.Instance.GetCurrentPopup() is PopupGameClear clear) clear.OnPopupClose();
        // The result is constant so that the call can stand in front of a condition.
        return true;
    }
}
