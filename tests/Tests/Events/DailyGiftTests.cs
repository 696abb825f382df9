using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Events;

/// <summary>The calendar with a gift for each day. The gift of day n holds 10^n coins, so that the sum tells which were paid.</summary>
public sealed class DailyGiftTests : PlayerTest
{
    const int Days = 7;

    public DailyGiftTests()
    {
        var days = Enumerable.Range(1, Days).ToArray();
        Load(
            ("attendance_reward", $$"""[{"id":1,"is_active":1,"day_count":{{Days}},"min_level":5,"begin":1,"end":2145916800,"reward_extra":[{{string.Join(",", days.Select(day => $$"""{"day":{{day}},"reward_group_id":{{day}}}"""))}}]}]"""),
            ("reward", $"[{string.Join(",", days.Select(day => $$"""{"id":{{day}},"group_id":{{day}},"item_id":2,"reward_count":{{Math.Pow(10, day)}}}"""))}]"));
        ServerTime.SetServerTime(1, "UTC");
        Assets.Add(PopupTemplates.List());
        EventsStart.Fill();
        Start(new() { uid = 7, gid = 5, coin = 1 });
        Login();
    }

    /// <summary>
    /// The player takes one gift late in the evening and the next soon after midnight. Each date must bring one gift, also when the
    /// clocks change. In Havana the clocks change at midnight.
    /// </summary>
    [Theory]
    [InlineData("UTC", "2024-03-13")]
    [InlineData("Europe/Berlin", "2024-03-28")]
    [InlineData("Europe/Berlin", "2024-10-24")]
    [InlineData("America/Havana", "2024-03-07")]
    [InlineData("America/Havana", "2024-10-31")]
    [InlineData("Pacific/Auckland", "2024-04-04")]
    public void EachDayOnThePlayersWallBringsOneGift(string zone, string first)
    {
        clock.Home = TimeZoneInfo.FindSystemTimeZoneById(zone);
        var date = DateTime.Parse(first);
        for (int day = 1; day <= Days; day++, date = date.AddDays(1))
        {
            GoTo(date.AddMinutes(day % 2 == 0 ? 70 : 23 * 60 + 50));
            Assert.Equal(Math.Pow(10, day), Take());
            Assert.False(PopupDailyEvent.IsRewardable());
        }
        GoTo(date.AddHours(12));
        Assert.Equal(10, Take());
        GoTo(date.AddHours(36));
        Assert.Equal(100, Take());
        GoTo(date.AddHours(84));
        Assert.Equal(10, Take());
    }

    /// <summary>
    /// For one start, in which the player takes a gift, the clock is off by the given days. Each date must still bring exactly one
    /// gift.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(31)]
    [InlineData(3650)]
    [InlineData(-3)]
    [InlineData(-3650)]
    public void AGiftOfAWrongDayStandsInNoOthersWay(int days)
    {
        var taken = new HashSet<DateTime>();
        int day = 0;
        Visit(0);
        // To a clock that is ahead, days seem missed, and the gifts begin anew.
        Visit(1 + days, isMissed: days > 0);
        Visit(-days);
        for (int i = 0; i < Days + 1; i++) Visit(1);
        Visit(-Math.Abs(days) - 1);
        Visit(Math.Abs(days) + 1);
        Visit(1);
        Assert.True(taken.Count > Days + 1);

        void Visit(int later, bool isMissed = false)
        {
            clock.Utc = clock.Utc.AddDays(later);
            Login();
            if (taken.Add(clock.Utc))
            {
                day = isMissed ? 1 : day % Days + 1;
                Assert.Equal(Math.Pow(10, day), Take());
            }
            Assert.False(PopupDailyEvent.IsRewardable());
        }
    }

    /// <summary>
    /// The player wins a level, but closes the game before taking the day's gift. The next start must bring that gift, unless the
    /// player has taken it on another device. In that case the server knows of the gift ("told"), or has the whole record of the
    /// other device ("saved"), or both devices have taken the gift ("both").
    /// </summary>
    [Theory]
    [InlineData("UTC", "UTC")]
    [InlineData("Asia/Tokyo", "America/Los_Angeles")]
    [InlineData("Pacific/Honolulu", "Pacific/Auckland")]
    [InlineData("Europe/Berlin", "Asia/Tokyo", "told")]
    [InlineData("Europe/Berlin", "Asia/Tokyo", "saved")]
    [InlineData("America/Los_Angeles", "Europe/Berlin", "both")]
    public void ALateGiftIsThatOfTheDayOfTheWin(string home, string away, string other = "")
    {
        clock.Home = TimeZoneInfo.FindSystemTimeZoneById(home);
        GoTo(new(2024, 3, 4, 20, 0, 0));
        Assert.Equal((10, 0), (Win(), Win()));
        GoTo(new(2024, 3, 5, 20, 0, 0));
        DayOfWin.Note();
        PlayerDataManager.UploadUserData();

        clock.Home = TimeZoneInfo.FindSystemTimeZoneById(away);
        GoTo(new(2024, 3, 6, 22, 0, 0));
        if (other == "both") Assert.Equal(100, Take(PopupDailyEvent.FindDue()));
        if (other != "")
        {
            var claim = new UserAttendanceData(1, 2, 2, (int)PlayerDataManager.DateTimeToTimeStamp(TimeZoneInfo.ConvertTimeToUtc(new(2024, 3, 5), clock.Home)));
            var known = server.Reply();
            server.Set(other == "told" ? known with { attendance_info = [claim] } : known with
            {
                coin = 111,
                sync_version = 99,
                attendance_info = [claim],
                user_receipt_list = [.. known.user_receipt_list ?? [], new() { key = ((IFromOutside)claim).Key,
                    received = clock.Seconds, goods = [new((int)ItemType.Coin, 100)] }],
            });
        }
        Login();
        if (other == "") Assert.Equal(100, Take(PopupDailyEvent.FindDue()));
        Assert.Null(PopupDailyEvent.FindDue());
        Assert.Equal(other == "told" ? 11 : 111, PlayerDataManager.Coin);

        Assert.Equal((1000, 0), (Win(), Win()));
        GoTo(new(2024, 3, 7, 9, 0, 0));
        Assert.Equal(10000, Win());
    }

    /// <summary>
    /// The daily gifts can't be taken offline. Back online, the player gets today's gift and one missed gift, however many days
    /// were missed. Turning the clock back brings no more gifts.
    /// </summary>
    [Fact]
    public void OneGiftMayBeLate()
    {
        Assert.Equal(10, Win());
        Assert.Equal([100, 1000], WinAlone(days: 2));
        Assert.Equal([10, 100], WinAlone(days: 5));
        // The lobby's greeting asks whether there is a gift today. Asking must not restart the series of gifts.
        clock.Utc = clock.Utc.AddDays(1);
        DayOfWin.Note();
        clock.Utc = clock.Utc.AddDays(1);
        Assert.True(HomeSteps.IsGiftDue());
        Assert.Equal(1000, Take(PopupDailyEvent.FindDue()));

        clock.Utc = clock.Utc.AddDays(-5);
        DayOfWin.Note();
        clock.Utc = clock.Utc.AddDays(5);
        Assert.Null(PopupDailyEvent.FindDue());

        int[] WinAlone(int days)
        {
            for (; days > 0; days--)
            {
                clock.Utc = clock.Utc.AddDays(1);
                DayOfWin.Note();
            }
            int[] gifts = [Take(PopupDailyEvent.FindDue()), Take(PopupDailyEvent.FindDue())];
            Assert.Null(PopupDailyEvent.FindDue());
            return gifts;
        }
    }

    [Fact]
    public void ACalendarThatLiesOpenAtMidnightPaysTheDayItShows()
    {
        for (int day = 1; day < 4; day++, clock.Utc = clock.Utc.AddDays(1)) Take();
        GoTo(clock.Utc.Date.AddMinutes(24 * 60 - 1));
        int before = PlayerDataManager.Coin;
        var popup = Open(static _ => { });
        clock.Utc = clock.Utc.AddMinutes(2);
        popup.OnClickReceive();
        popup.OnPopupClose();
        Assert.Equal((10_000, 100_000), (PlayerDataManager.Coin - before, Take()));
    }

    [Fact]
    public void AnotherPlayerOnThisDeviceBeginsAtTheFirstDay()
    {
        Take();
        clock.Utc = clock.Utc.AddDays(1);
        Take();
        server.Set(new() { uid = 8, gid = 5, coin = 1 });
        Login();
        Assert.Equal(10, Take());
    }

    [Fact]
    public void GiftsFlyOnceHoweverThePopupIsLeft()
    {
        int flown = 0;
        for (int day = 0; day < 2; day++, clock.Utc = clock.Utc.AddDays(1))
        {
            var popup = Open(_ => flown++);
            popup.OnClickReceive();
            Frames(20);
            if (day == 0) popup.OnClickBackKey();
            Frames(120);
            Assert.Equal(day + 1, flown);
        }
        Open(_ => flown++).OnPopupClose();
        Assert.Equal(2, flown);
    }

    static PopupDailyEvent Open(Action<List<SpecReward>> closed, DateTime? day = null)
    {
        var popup = (PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent);
        popup.Init(closed, day);
        return popup;
    }

    /// <summary>Wins a level today and returns the coins of the gift that this brings.</summary>
    static int Win()
    {
        DayOfWin.Note();
        return PopupDailyEvent.FindDue() is { } day ? Take(day) : 0;
    }

    /// <summary>Takes the gift of a day (null: today) and returns its coins.</summary>
    static int Take(DateTime? day = null)
    {
        int before = PlayerDataManager.Coin;
        Assert.True(day is { } earlier ? PopupDailyEvent.IsRewardable(earlier) : PopupDailyEvent.IsRewardable());
        var popup = Open(static _ => { }, day);
        popup.OnClickReceive();
        popup.OnClickReceive();
        popup.OnPopupClose();
        return PlayerDataManager.Coin - before;
    }

    void GoTo(DateTime wall) => clock.Utc = TimeZoneInfo.ConvertTimeToUtc(wall, clock.Home);
}
