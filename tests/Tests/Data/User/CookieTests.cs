using Velmorra.Data;
using Xunit;

namespace Velmorra.Tests.Data.User;

/// <summary>The weekly cookie event. The clock starts on a Wednesday.</summary>
public class CookieTests : PlayerTest
{
    public CookieTests()
    {
        Load(
            ("collection_pobbles", """[{"id":1,"collection_group_id":3,"start_weekday":3,"end_weekday":4},{"id":2,"collection_group_id":3,"start_weekday":6,"end_weekday":7}]"""),
            ("collection", """[{"group_id":3,"goal_value":10},{"group_id":3,"goal_value":30},{"group_id":3,"goal_value":60}]"""));
        Start(new() { gid = 40 });
    }

    [Theory]
    [InlineData(5, 0, 0, 1, 0.5f)]
    [InlineData(35, 0, 2, 0, 1 / 6f)]
    [InlineData(35, 1, 1, 0, 1 / 6f)]
    [InlineData(35, 3, 0, 1, 1 / 6f)]
    [InlineData(60, 7, 0, 2, 1f)]
    public void GoalsAndClaimsMakeTheState(int cookies, int claimed, int claimable, int state, float progress)
    {
        var record = PlayerDataManager.GetCurrentPobbleCookieData()!;
        PlayerDataManager.UpdatePobbleCookieData(cookies, record);
        record.status = claimed;

        Assert.Equal((claimable, state), (record.GetRewardCount(), record.GetState()));
        Assert.Equal(progress, record.GetProgressRate(), 5);
        Assert.Equal(cookies, SpecNeeds.Player.Cookies);
    }

    [Fact]
    public void AnUnclaimedRewardOutlivesItsEventByAFewDays()
    {
        var first = PlayerDataManager.GetCurrentPobbleCookieData()!;
        Assert.Same(first, PlayerDataManager.GetCurrentPobbleCookieData());
        first.mission_value = 10;

        clock.Utc = clock.Utc.AddDays(3);
        Assert.Same(first, PlayerDataManager.GetCurrentPobbleCookieData());
        Assert.True(first.IsOver());
        first.SetRewarded(0);
        Assert.Equal(2, PlayerDataManager.GetCurrentPobbleCookieData()!.collection_event_id);

        clock.Utc = clock.Utc.AddDays(4);
        var next = PlayerDataManager.GetCurrentPobbleCookieData()!;
        Assert.Equal((1, 0), (next.collection_event_id, next.mission_value));
    }

    /// <summary>
    /// The clock is wrong for one visit, in which the player opens all boxes. Once the clock is right, this week's cookies are
    /// still there, and next week starts at zero.
    /// </summary>
    [Theory]
    [InlineData(14)]
    [InlineData(7 * 520)]
    [InlineData(-7)]
    [InlineData(-7 * 2827)]
    public void CookiesOutliveAWrongClock(int days)
    {
        var cookies = PlayerDataManager.GetRunningPobbleCookieData()!;
        (cookies.mission_value, cookies.status) = (35, 1);

        clock.Utc = clock.Utc.AddDays(days);
        var wrong = PlayerDataManager.GetRunningPobbleCookieData()!;
        Assert.Equal(0, wrong.mission_value);
        (wrong.mission_value, wrong.status) = (60, 7);
        clock.Utc = clock.Utc.AddDays(-days);

        Assert.Same(cookies, PlayerDataManager.GetRunningPobbleCookieData());
        Assert.Same(cookies, PlayerDataManager.GetCurrentPobbleCookieData());
        clock.Utc = clock.Utc.AddDays(7);
        Assert.Equal((0, 0), (PlayerDataManager.GetRunningPobbleCookieData()!.mission_value, PlayerDataManager.GetRunningPobbleCookieData()!.status));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(15)]
    public void ARecordOfLastWeekTakesNoMoreCookies(int cookies)
    {
        clock.Utc = clock.Utc.AddDays(1);
        var last = PlayerDataManager.GetCurrentPobbleCookieData()!;
        last.mission_value = cookies;

        clock.Utc = clock.Utc.AddDays(6);
        var shown = PlayerDataManager.GetCurrentPobbleCookieData()!;

        bool hasReward = cookies >= 10;
        Assert.Equal((hasReward, hasReward), (shown == last, shown.IsOver()));
        Assert.True(last.IsOver());
    }

    [Fact]
    public void AWrongClockOnTheDeviceEndsNoRecordEarly()
    {
        clock.ServerAhead = TimeSpan.FromDays(8);
        var record = PlayerDataManager.GetCurrentPobbleCookieData()!;

        clock.Utc = clock.Utc.AddDays(1);
        Assert.Same(record, PlayerDataManager.GetCurrentPobbleCookieData());
    }

    /// <summary>
    /// If the lobby is open when the event begins, the record is made in that second. From login to login, the server's clock seems to be a
    /// little ahead or behind.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    [InlineData(600)]
    public void CookiesOfAnEventsFirstSecondStayTogether(int ahead)
    {
        clock.Utc = clock.Utc.AddHours(-5);
        var record = PlayerDataManager.GetRunningPobbleCookieData();

        clock.ServerAhead = TimeSpan.FromSeconds(ahead);
        Assert.Same(record, PlayerDataManager.GetRunningPobbleCookieData());
        clock.Utc = clock.Utc.AddDays(1.9);
        Assert.Same(record, PlayerDataManager.GetRunningPobbleCookieData());
        clock.Utc = clock.Utc.AddDays(5.1);
        Assert.NotSame(record, PlayerDataManager.GetRunningPobbleCookieData());
    }

    /// <summary>Earlier versions could begin a second entry in the same week, and count on in it.</summary>
    [Theory]
    [InlineData(0, 35)]
    [InlineData(35, 0)]
    public void OfTwoEntriesOfAWeekTheFullerOneCounts(int first, int second)
    {
        PlayerDataManager.SetPobbleCookieData([new(1, 3, 3, first, 0, 40, 1), new(1, 3, 3, second, 0, 40, 1)]);
        Assert.Equal(35, PlayerDataManager.GetRunningPobbleCookieData()!.mission_value);
    }

    [Theory]
    [InlineData("")]
    [InlineData("gone bad")]
    public void ARecordWithoutAReadableDateBeginsNowAndEndsInTime(string date)
    {
        var record = PlayerDataManager.GetCurrentPobbleCookieData()!;
        record.created_datetime = date;
        Assert.Equal(clock.Utc, record.GetCreateTime());

        clock.Utc = clock.Utc.AddDays(7);
        Assert.True(record.IsExpired());
    }
}
