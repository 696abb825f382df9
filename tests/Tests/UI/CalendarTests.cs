/*
 * Checks the time arithmetic of MNTimer and PlayerCalendar, the player's local rise in the ranking
 * and the text of a countdown. The calendar tests feed in small JSON tables and read the result
 * against a test clock, so an expected number depends on both. Where a test leaves the clock
 * alone, it stands at noon UTC on Wednesday, 13 March 2024. Weekdays in the tables run from 1 for
 * Monday to 7 for Sunday.
 */
using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Tests.Data.User;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.UI;

public class CalendarTests : PlayerTest
{
    const int Hour = 3600, Day = 24 * Hour;

    /// <summary>
    /// The monthly pass and the block collection end by the Pacific clock. Their countdowns must also be right when that clock is set
    /// forward or back before the end.
    /// </summary>
    [Theory]
    [InlineData("2024-03-09 08:00:00", 23 * Day - Hour, 2 * Day - Hour - 1)]
    [InlineData("2024-03-10 08:00:00", 22 * Day - Hour, 23 * Hour - 1)]
    [InlineData("2024-11-03 07:00:00", 28 * Day + Hour, 25 * Hour - 1)]
    [InlineData("2024-02-01 07:59:59", 1, Day)] // the last second of a Wednesday
    [InlineData("2024-02-28 08:00:00", 2 * Day, 2 * Day - 1)]
    public void CountdownsEndWithThePacificMonthAndWeek(string utc, int pass, int collection)
    {
        Load(("collection_event", """
            [{"id":1,"collection_group_id":1,"priority":1,"start_weekday":1,"end_weekday":4},
             {"id":2,"collection_group_id":2,"priority":1,"start_weekday":5,"end_weekday":7}]
            """));
        // Both styles are needed to read the text as UTC and keep it so. The first row is midnight
        // on 9 March in Pacific time. April begins there at 07:00 UTC, since the clock goes
        // forward in between, which makes 23 days less an hour.
        clock.Utc = DateTime.Parse(utc, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal);

        // The pass runs to the first second of the next month, the collection only to 23:59:59 of
        // its last day, hence the 1 taken off.
        Assert.Equal((pass, collection), (MNTimer.GetSeasonPassTime(), MNTimer.GetCollectTimer()));
    }

    /// <summary>It is Wednesday, 13 March 2024.</summary>
    [Theory]
    [InlineData("2024.03.11 00:00:00", 1, false)]
    [InlineData("2024.03.07 23:59:59", 1, true)] // last Thursday
    [InlineData("2024.03.10 23:00:00", 2, true)]
    [InlineData("", 1, false)]
    [InlineData("2034.03.11 00:00:00", 1, false)] // by a clock that was ahead
    public void ACollectionIsOverOnceItsLastDayIs(string day, int id, bool isOver)
    {
        Load(("collection_event", """[{"id":1,"start_weekday":1,"end_weekday":4},{"id":2,"start_weekday":5,"end_weekday":7}]"""));

        // Last Thursday belongs to a run that has ended, Monday to the one that still lasts. An
        // empty day and a day in the future both count as not over.
        Assert.Equal(isOver, MNTimer.IsOver(new UserCollectMissionData { collection_event_id = id, updated_at = day }));
    }

    [Fact]
    public void TheRecordHearsHowLongItsLeaguesLast()
    {
        // The calendar exists before the tables are loaded, so it has to look them up when it is
        // asked.
        var calendar = new PlayerCalendar();
        Load(("mobile_version", """[{"league_id":4,"max_level":9}]"""), ("league", """[{"id":4,"end_datetime":"2024-03-14T12:00:00Z"}]"""));
        Assert.Equal((Day, 0), (calendar.VersionLeagueSeconds, calendar.LeagueSeconds));

        PlayerDataManager.leagueEventData = new(4, 1, 0, 1, 0, 0, null, "2024-03-13T13:00:00Z");
        Assert.Equal(Hour, calendar.LeagueSeconds);
    }

    [Fact]
    public void SalesEndAtTheDevicesMidnight()
    {
        Load(("shop_period", """[{"id":1,"shop_id":18,"start_weekday":1,"end_weekday":3},{"id":2,"shop_id":18,"start_weekday":5,"end_weekday":7}]"""));
        // Wednesday is the last day of the first period. The next day lies between the two
        // periods, and -1 tells that no sale is on.
        Assert.Equal(12 * Hour, MNTimer.ShopTimer(18));

        clock.Utc = clock.Utc.AddDays(1);
        Assert.Equal(-1, MNTimer.ShopTimer(18));
    }

    [Theory]
    [InlineData("2024-01-01", 1, 1)] // a Monday
    [InlineData("2024-01-02", 2, 1)]
    [InlineData("2024-01-07", 1, 1)] // a Sunday
    [InlineData("2024-01-08", 2, 2)]
    [InlineData("2024-12-31", 54, 53)]
    [InlineData("2027-01-01", 1, 53)] // a Friday, in the last week of the year before
    public void WeeksAreCounted(string day, int week, int yearWeek)
    {
        // At midnight UTC it is still the day before in zones to the west, so noon is used.
        clock.Utc = DateTime.Parse(day, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal).AddHours(12);
        Assert.Equal((week, yearWeek), (MNTimer.GetCurrentWeek(clock.Utc), MNTimer.GetCurrentYearWeek()));
    }

    [Fact]
    public void AClearedLevelLiftsThePlayerPastAllWhoHaveLess()
    {
        var names = new[] { ("Ada", 90), ("Bo", 40), ("Cy", 40), ("Me", 39) };
        var rows = names.Select((row, i) => new RankInfo { nickname = row.Item1, score = row.Item2, rank = i + 1 }).ToList();
        PlayerDataManager.globalRank = new() { globalRankingInfo = new() { my_ranking = 4, ranking_list = rows } };
        PlayerDataManager.myRankIdx = 4;

        // A score of 40 only equals Bo and Cy, and a tie lifts nobody. With 41 the player passes
        // both, and the list itself is put in the new order.
        MNTimer.LocalRankUp(40);
        Assert.Equal(4, PlayerDataManager.myRankIdx);
        MNTimer.LocalRankUp(41);

        Assert.Equal(["1 Ada", "2 Me", "3 Bo", "4 Cy"], rows.Select(row => $"{row.rank} {row.nickname}"));
        Assert.Equal((2, 2), (PlayerDataManager.myRankIdx, PlayerDataManager.globalRank.globalRankingInfo.my_ranking));
    }

    [Theory]
    [InlineData(-5, "00:00:00")]
    [InlineData(59, "00:59")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(86399, "23:59:59")]
    [InlineData(90061, "1d 1h")]
    public void ACountdownHasHoursOnlyFromOneHourOn(long seconds, string text)
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        var label = new Label(Look.Body);
        // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second. From a day on, minutes and
        // seconds are dropped.
        GameUtils.SetLocalizedTimeFormat(label, seconds);
        Assert.Equal(text, label.Text);
    }
}
