using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.Story;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Journey;
using Velmorra.UI;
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
    /// A new player has left during the first scene. When they come back, a gift from support is slow to arrive. Whoever presses the play
    /// button as soon as it works must still see the scene.
    /// </summary>
    [Fact]
    public void ASlowGiftOpensNoWayPastTheFirstScene()
    {
        using var line = new BadLine(StartServer());
        StartGame(line.Address, static () => IsLoggedIn);
        int uid = PlayerDataManager.UserID, frames = 0;
        EndGame();
        Write($"insert into notice (uid, message, item_id, item_count) values ({uid}, 'Sorry!', {(int)ItemType.Coin}, 300)");
        Preferences.SetInt("Prologe", 1);
        PlayerDataManager.isShowNotification = true;
        var arrival = new TaskCompletionSource();
        var replies = line.Late("user/setReadUserNotice");
        replies.Enqueue(arrival.Task);
        Popup? shown = null;
        StartGame(line.Address, () =>
        {
            if (!UIManagerLobby.IsLive) return false;
            if (replies.IsEmpty && ++frames == 30) arrival.SetResult();
            shown = PopupManager.Instance.GetCurrentPopup();
            if (shown is PopupItemReward) shown.OnPopupClose();
            else if (shown == null && Finger.Targets().Find(static target => target.Path.Contains("/Play/", StringComparison.Ordinal)) is { } play)
                Finger.Tap(play.Place);
            return shown is not (null or PopupItemReward);
        });
        Assert.IsType<PopupDialog>(shown);
        Assert.True(arrival.Task.IsCompleted);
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
    /// The server doesn't know of the last present for coming back: its data was restored from a backup, or it couldn't be reached when the
    /// present was paid. After another absence, the present for that one must come, and only once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnotherAbsenceBringsAnotherPresent(bool isRestored)
    {
        var (time, address) = PlayForTheFirstTime();
        BackUp();
        BeAway(time, 8);
        ComeHome(isRestored ? null : StopServer);
        int coins = PlayerDataManager.Coin;
        EndGame();
        if (isRestored) Restore();
        else StartServer(address.Port);
        BeAway(time, 4);
        for (int start = 0; start < 2; start++)
        {
            ComeHome();
            Assert.Equal(coins + 200, PlayerDataManager.Coin);
            EndGame();
        }
    }

    /// <summary>The player wins each day, but always without a connection. So the server never learns that the present was paid.</summary>
    [Fact]
    public void APresentThatIsNeverReportedComesOnce()
    {
        var (time, address) = PlayForTheFirstTime();
        BeAway(time, 8);
        ComeHome(StopServer);
        int coins = PlayerDataManager.Coin;
        for (int day = 1; day <= 4; day++)
        {
            EndGame();
            time.Utc = time.Utc.AddDays(1);
            StartServer(address.Port);
            ComeHome(StopServer);
            Assert.Equal(coins, PlayerDataManager.Coin);
        }
    }

    /// <summary>
    /// The server can't be reached when the present is paid, but is back soon. The player wins no level for some days, but plays on each of them:
    /// with a new start, or in a game that stays open.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALostReportBringsNoPresentAfterDaysWithoutAWin(bool isOpen)
    {
        var (time, address) = PlayForTheFirstTime();
        BeAway(time, 8);
        ComeHome(StopServer);
        int coins = PlayerDataManager.Coin;
        StartServer(address.Port);
        for (int day = 1; day <= 4; day++)
        {
            time.Utc = time.Utc.AddDays(1);
            if (!isOpen)
            {
                EndGame();
                StartGame(address, static () => UIManagerLobby.IsLive && UIManagerLobby.Instance.IsComingHome);
            }
            else Play(static () => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0));
            PlayUntil(static () => !SceneControlManager.Instance.IsChanging && !UIManagerLobby.Instance.IsComingHome);
            Play(static () => PlayerDataManager.GainStar(1, EarnedBy.Test));
            Upload();
        }
        EndGame();
        ComeHome();
        Assert.Equal(coins, PlayerDataManager.Coin);
    }

    /// <summary>
    /// The present is paid on a laptop, which loses its connection at once. So it is paid at home too, on the next day. When the laptop is back,
    /// the player must have the present only once. But the present for another absence must move to the laptop.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(8, 500)]
    public void TwoDevicesPayOnePresentForAnAbsence(int daysBetween, int more)
    {
        var (time, address) = PlayForTheFirstTime();
        string home = AppFolders.Writable, laptop = CopyDevice();
        BeAway(time, 8);
        AppFolders.Use(laptop);
        ComeHome(StopServer);
        int coins = PlayerDataManager.Coin;
        EndGame();
        StartServer(address.Port);
        foreach (string device in new[] { home, laptop })
        {
            BeAway(time, daysBetween);
            daysBetween = 1;
            AppFolders.Use(device);
            ComeHome();
            EndGame();
        }
        StartGame(address, static () => IsLoggedIn);
        Assert.Equal(coins + more, PlayerDataManager.Coin);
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

    /// <summary>
    /// A daily gift is taken on a laptop, which loses its connection before the server knows. Five more are taken at home. When the laptop is
    /// back, the next gift at home must still be the sixth.
    /// </summary>
    [Fact]
    public void AnOldDailyGiftOfAnotherDeviceSetsNoCalendarBack()
    {
        var time = new TestClock { Utc = new(2026, 4, 8, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        StartGame(StartServer(), static () => IsLoggedIn);
        Play(static () => PlayerDataManager.SetLevel(20));
        Upload();
        EndGame();
        string home = AppFolders.Writable, laptop = CopyDevice();

        AppFolders.Use(laptop);
        StartGame(null, static () => PlayerDataManager.isLoginSuccess);
        Take(1, 2);
        EndGame();

        AppFolders.Use(home);
        StartGame(Server!.Address, static () => IsLoggedIn);
        for (int day = 1; day <= 5; day++) Take(day, day + 2);
        EndGame();
        ComeHome();
        PlayUntil(static () => Dues.Of<UserAttendanceData>().Count == 0);
        EndGame();
        AppFolders.Use(laptop);
        ComeHome();
        PlayUntil(static () => Dues.Of<UserAttendanceData>().Count == 0);
        EndGame();
        AppFolders.Use(home);
        StartGame(Server!.Address, static () => IsLoggedIn);
        Assert.Equal(6, LocalUserDataManager.GetAttendanceDayCount());

        static void Take(int day, int date) => Play(() =>
        {
            PlayerDataManager.TakeAttendance(new(1, day, 900 + day, (int)new DateTimeOffset(2026, 4, date, 0, 0, 0, default).ToUnixTimeSeconds()));
            PlayerDataManager.SaveUserData(uploadServer: true);
        });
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

    (TestClock Time, Uri Address) PlayForTheFirstTime()
    {
        var time = new TestClock { Utc = new(2026, 4, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn);
        EndGame();
        return (time, address);
    }

    /// <summary>Copies all that the game has saved to a laptop, and returns the laptop's folder.</summary>
    static string CopyDevice()
    {
        string copy = Path.Combine(AppFolders.Writable, "laptop");
        Directory.CreateDirectory(copy);
        foreach (string file in Directory.GetFiles(AppFolders.Writable)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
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
    void ComeHome(Action? meanwhile = null)
    {
        Preferences.SetInt("Prologe", 1);
        UIManagerLobby.isGetStar = true;
        StartGame(Server!.Address, static () => UIManagerLobby.IsLive && UIManagerLobby.Instance.IsComingHome);
        meanwhile?.Invoke();
        PlayUntil(static () =>
        {
            if (UIManagerLobby.Instance.HasInput) PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();
            return !UIManagerLobby.Instance.IsComingHome;
        });
    }
}
