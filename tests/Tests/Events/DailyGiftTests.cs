using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Events;

/// <summary>The calendar of gifts. The one of day n holds 10^n coins, so that their sum tells which were paid.</summary>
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
        Start(new() { uid = 7, gid = 5, coin = 1 });
        Login();
    }

    /// <summary>Late in the evening and just after midnight, while the clocks change: in Havana they do so at midnight.</summary>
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

    /// <summary>The clock is wrong for one start, by so many days, and in it a gift is taken.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(31)]
    [InlineData(3650)]
    [InlineData(-3)]
    [InlineData(-3650)]
    public void AGiftOfAWrongDayStandsInNoOthersWay(int days)
    {
        Assert.Equal(10, Take());
        GoOn(1 + days);
        // A clock that is ahead shows missed days.
        int day = days > 0 ? 1 : 2;
        Assert.Equal(Math.Pow(10, day), Take());
        GoOn(-days);
        for (day++; day <= Days; day++, GoOn(1))
        {
            Assert.Equal(Math.Pow(10, day), Take());
            Assert.False(PopupDailyEvent.IsRewardable());
        }
        Assert.Equal(10, Take());
        GoOn(-Math.Abs(days) - 1);
        Assert.Equal(100, Take());
        GoOn(Math.Abs(days) + 1);
        Assert.False(PopupDailyEvent.IsRewardable());
        GoOn(1);
        Assert.Equal(1000, Take());

        void GoOn(int days)
        {
            clock.Utc = clock.Utc.AddDays(days);
            Login();
        }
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

    static PopupDailyEvent Open(Action<List<SpecReward>> closed)
    {
        var popup = (PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent);
        popup.Init(closed);
        return popup;
    }

    /// <summary>The coins that today's gift brings.</summary>
    static int Take()
    {
        int before = PlayerDataManager.Coin;
        Assert.True(PopupDailyEvent.IsRewardable());
        var popup = Open(static _ => { });
        popup.OnClickReceive();
        popup.OnClickReceive();
        popup.OnPopupClose();
        return PlayerDataManager.Coin - before;
    }

    void GoTo(DateTime wall) => clock.Utc = TimeZoneInfo.ConvertTimeToUtc(wall, clock.Home);
}
