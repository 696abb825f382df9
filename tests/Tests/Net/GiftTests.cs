using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Gifts from support and presents for coming back reach the player once, however often the game starts.</summary>
public sealed class GiftTests : ServerTest
{
    const int Day = 24 * 60 * 60;

    /// <summary>
    /// After each absence, the server has a gift from support and a present for coming back. Both must arrive once. A server that
    /// has lost its data doesn't know of the absence, and has only the gift.
    /// </summary>
    [Fact]
    public void GiftsThatWaitAtTheServerArriveOnce()
    {
        var time = new TestClock { Utc = new(2026, 4, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        StartGame(StartServer(), static () => IsLoggedIn);
        int uid = PlayerDataManager.UserID, coins = PlayerDataManager.Coin;
        int present = SpecDataManager.Instance.GetRewardDataList(922)
            .FindAll(static reward => reward.item_id == (int)ItemType.Coin).Sum(static reward => reward.reward_count);
        EndGame();
        foreach (bool isLost in new[] { false, false, true })
        {
            BeAway(time, 8);
            if (isLost)
            {
                LoseServerFile();
                StartGame(StartServer(), static () => IsLoggedIn);
                EndGame();
            }
            Write($"insert into notice (uid, message, item_id, item_count) values ({uid}, 'Sorry!', {(int)ItemType.Coin}, 300)");
            coins += isLost ? 300 : 300 + present;
            for (int start = 0; start < 2; start++)
            {
                ComeHome();
                Assert.Equal(coins, PlayerDataManager.Coin);
                EndGame();
            }
        }
    }

    /// <summary>
    /// The server gets back a backup from before the player's absence. The present for coming back mustn't come again. But a new gift from
    /// support must arrive, although the server gives it the number of an earlier one.
    /// </summary>
    [Fact]
    public void ARestoredServerRepeatsNoPresentAndWithholdsNoGift()
    {
        var time = new TestClock { Utc = new(2026, 4, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        StartGame(StartServer(), static () => IsLoggedIn);
        int uid = PlayerDataManager.UserID;
        EndGame();
        BackUp();
        BeAway(time, 8);
        Give(300);
        ComeHome();
        int coins = PlayerDataManager.Coin;
        EndGame();
        Restore();
        time.Utc = time.Utc.AddDays(1);
        Give(700);
        for (int start = 0; start < 4; start++)
        {
            ComeHome();
            Assert.Equal(coins + 700, PlayerDataManager.Coin);
            EndGame();
            time.Utc = time.Utc.AddDays(2);
        }

        void Give(int gift) => Write($"insert into notice (uid, message, item_id, item_count) values ({uid}, 'Sorry!', {(int)ItemType.Coin}, {gift})");
    }

    /// <summary>
    /// In the first case the game stays open for days and is played each day. In the second case the player is away for as long. In
    /// the third case the clock is wrong for one start.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 9, false)]
    [InlineData(false, 9, 1, true)]
    [InlineData(false, -400, 1, false)]
    public void OnlyWhoWasAwayIsWelcomedBack(bool isOpen, int days, int times, bool isMissed)
    {
        var time = new TestClock { Utc = new(2026, 4, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn);
        for (int i = 0; i < times && isOpen; i++)
        {
            time.Utc = time.Utc.AddDays(days);
            Play(static () => PlayerDataManager.GainCoin(1, EarnedBy.Test, "", ""));
            Play(PlayerDataManager.UploadUserData);
            PlayUntil(static () => PlayerDataManager.lastServerData!.coin == PlayerDataManager.Coin);
        }
        if (!isOpen) Return(days);
        Return(Math.Max(0, -days));
        Assert.Equal(isMissed, PlayerDataManager.loginData!.comeback_reward != null);

        void Return(int days)
        {
            EndGame();
            BeAway(time, days);
            StartGame(address, static () => IsLoggedIn);
        }
    }

    /// <summary>The first start after an absence counts as another day, and already brings help with hard levels.</summary>
    [Fact]
    public void WhoComesBackIsCountedAndHelpedAtOnce()
    {
        var time = new TestClock { Utc = new(2026, 4, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        StartGame(StartServer(), static () => IsLoggedIn);
        Play(static () => PlayerDataManager.SetLevel(20));
        Play(PlayerDataManager.UploadUserData);
        EndGame();
        BeAway(time, 3);
        StartGame(Server!.Address, static () => IsLoggedIn);
        Assert.Equal((2, 22), (AppEventDataManager.appEventUserData.daily_visit_count, PlayerDataManager.userData!.dynamic_apply_level));
    }

    /// <summary>
    /// Stops the server, lets days pass, and starts it again. What the game has sent at its end still arrives on the old day.
    /// </summary>
    void BeAway(TestClock time, int days)
    {
        int port = Server!.Address.Port;
        StopServer();
        time.Utc = time.Utc.AddDays(days);
        StartServer(port);
    }

    /// <summary>Starts the game and comes to the lobby as after a won level, closing whatever opens.</summary>
    void ComeHome()
    {
        Preferences.SetInt("Prologe", 1);
        UIManagerLobby.isGetStar = true;
        StartGame(Server!.Address, static () => UIManagerLobby.IsLive && UIManagerLobby.Instance.IsComingHome);
        PlayUntil(static () =>
        {
            if (UIManagerLobby.Instance.HasInput) PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();
            return !UIManagerLobby.Instance.IsComingHome;
        });
    }
}
