/*
 * These tests run the real game against a test server and check that daily gifts are neither lost
 * nor paid twice. A start waits for login and server time, the gift is taken through its popup,
 * and the game ends. The next start then shows what survived on the device or at the server. Three
 * tests wait until no attendance is due any more before they end the game, while the last one ends
 * it at a random frame.
 */
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>The player takes a gift each day, from a server that is hard to reach, in a program that dies at any moment.</summary>
public sealed class DailyGiftKillTests : ServerTest
{
    /// <summary>
    /// Below 7, so the expected day in the last test never wraps: five dates without a miss end at
    /// day 5.
    /// </summary>
    const int Days = 5;

    /// <summary>
    /// The second case moves the gift's row to the attendance table, so the answer must come from
    /// there.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADeviceThatLostItsFilesHearsFromTheServerWhatWasTaken(bool isEarlierFile)
    {
        var address = StartServer();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 5, coin = 1 }));
        StartGame(address, static () => CanAskForGift);
        TakeGift();
        // The device's files are deleted next, so the server must have heard of the gift by then.
        PlayUntil(static () => Dues.Of<UserAttendanceData>().Count == 0);
        EndGame();
        foreach (string file in Directory.GetFiles(AppFolders.Writable, "preferences.json*")) File.Delete(file);
        // The copy must come before the delete, which empties its source.
        if (isEarlierFile) Write("insert into attendance select uid, received, id, day, reward_group from daily_gift; delete from daily_gift");

        StartGame(address, static () => CanAskForGift);

        // Today's gift is taken, so none can be claimed, and the count already names the next one:
        // 1 taken gives 2.
        Assert.Equal((false, 2), (PopupDailyEvent.IsRewardable(), LocalUserDataManager.GetAttendanceDayCount()));
    }

    /// <summary>The clock was a month ahead for one start. The server knows which gift came last nevertheless.</summary>
    [Fact]
    public void TheServerNamesTheLastGiftAndNotTheLatestDate()
    {
        var time = new TestClock { Utc = new(2026, 4, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        var address = StartServer();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 5, coin = 1 }));
        // The step sees the raised day, so the three starts fall on 1 April, 1 March and 2 March.
        for (int day = 1; day <= 3; day++, time.Utc = day == 2 ? time.Utc.AddMonths(-1) : time.Utc.AddDays(1))
        {
            PlayerNeeds.Clock = time;
            StartGame(address, static () => CanAskForGift);
            Assert.Equal((true, day), (PopupDailyEvent.IsRewardable(), LocalUserDataManager.GetAttendanceDayCount()));
            TakeGift();
            PlayUntil(static () => Dues.Of<UserAttendanceData>().Count == 0);
            EndGame();
            // The files stay after day 1, whose gift the device itself remembers. They go after
            // day 2, so the third start depends on the server, where gift 1 has the latest date
            // but gift 2 came last.
            foreach (string file in Directory.GetFiles(AppFolders.Writable, "preferences.json*"))
                if (day > 1) File.Delete(file);
        }
    }

    /// <summary>
    /// The server gets back a backup from before the last two gifts. The player's game tells it of them, so another device knows which gift
    /// comes next.
    /// </summary>
    [Fact]
    public void ARestoredServerHearsOfTheGiftsThatItLacks()
    {
        var time = new TestClock { Utc = new(2026, 4, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        var address = StartServer();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 5, coin = 1 }));
        Preferences.Flush();
        for (int day = 1; day <= 3; day++, time.Utc = time.Utc.AddDays(1))
        {
            PlayerNeeds.Clock = time;
            StartGame(address, static () => CanAskForGift);
            // Taken before the second gift, so the backup knows only the first.
            if (day == 2) BackUp();
            TakeGift();
            PlayUntil(static () => Dues.Of<UserAttendanceData>().Count == 0);
            EndGame();
        }
        Restore();
        StartGame(address, static () => CanAskForGift);
        Play(static () => HomeSteps.Attendance());
        PlayUntil(static () => Dues.Of<UserAttendanceData>().Count == 0);
        EndGame();
        foreach (string file in Directory.GetFiles(AppFolders.Writable, "preferences.json*")) File.Delete(file);
        StartGame(address, static () => CanAskForGift);
        // Gifts 1 to 3 were taken and none on 4 April, so a device without files must be offered
        // the fourth.
        Assert.Equal(4, LocalUserDataManager.GetAttendanceDayCount());
    }

    /// <summary>
    /// Two starts for each date: the first takes the gift, the second must find it paid and not on
    /// offer.
    /// </summary>
    [Fact]
    public void NoGiftIsLostOrPaidTwice()
    {
        var time = new TestClock { Utc = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc) };
        Clock = time;
        using var line = new BadLine(StartServer());
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 5, coin = 1 }));
        Preferences.Flush();
        int coins = 1, day = 0;
        for (int date = 1; date <= Days; date++, time.Utc = time.Utc.AddDays(1))
        {
            // Sometimes a day is missed.
            bool isMissed = Random.Shared.Next(4) == 0;
            if (isMissed) time.Utc = time.Utc.AddDays(1);
            // A missed day starts the row again: after day 3 comes 4, or 1 if a day was skipped.
            day = isMissed ? 1 : day % 7 + 1;
            for (int start = 0; start < 2; start++)
            {
                // The start needs a working line for login and server time. Only what follows,
                // from the gift to the end of the game, meets the bad one.
                line.IsBad = false;
                PlayerNeeds.Clock = time;
                StartGame(line.Address, static () => CanAskForGift);
                string what = $"date {date}, day {day}, start {start}";
                Assert.True(coins == PlayerDataManager.Coin, $"{what}: {PlayerDataManager.Coin} coins instead of {coins}");
                Assert.True(PopupDailyEvent.IsRewardable() == (start == 0), what);
                line.IsBad = true;
                if (start == 0)
                {
                    Assert.Equal(day, LocalUserDataManager.GetAttendanceDayCount());
                    // Only coins are counted, because the check at the next start compares nothing
                    // else of the reward.
                    coins += SpecDataManager.Instance.GetCurrentAttendanceData()!.GetRewards(day)!
                        .FindAll(static gift => gift.item_id == (int)ItemType.Coin).Sum(static gift => gift.reward_count);
                    TakeGift();
                }
                // Between 0 and 29 frames pass, so the game may end right after the gift is taken.
                for (int frame = Random.Shared.Next(30); frame > 0; frame--)
                {
                    Frames(1);
                    Thread.Sleep(2);
                }
                EndGame();
            }
        }
    }

    static bool CanAskForGift => IsLoggedIn && Velmorra.Net.ServerTime.IsValidServerTime();

    static void TakeGift() => Play(static () => ((PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent)).OnClickReceive());
}
