using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.UI;

/// <summary>
/// Countdowns, in seconds. All follow Pacific time, whatever the player's own time zone, and count the time that really passes, even when
/// the clocks change for summer time. Only sales follow the days of the player's device.
/// </summary>
public static partial class MNTimer
{
    const double CollectCloses = 2;

    static readonly TimeSpan second = TimeSpan.FromSeconds(1);

    /// <summary>Tells for how many seconds an offer with rules of its own is still available; -1 if it isn't.</summary>
    public static Func<InAppID, double>? OfferSeconds { get; set; }

    static DateTime Now => SpecNeeds.Calendar.PacificNow;

    /// <summary>
    /// The next day that is this weekday (Monday 1 to Sunday 7), possibly today. With isBeginTime it is the beginning of that day,
    /// otherwise its last second.
    /// </summary>
    public static DateTime DayOfWeekToDateTime(int dayOfWeek, bool isBeginTime)
    {
        var day = Now.Date.AddDays((dayOfWeek - SpecDataManager.Today + 7) % 7);
        return isBeginTime ? day : day.AddDays(1) - second;
    }

    /// <summary>Seconds until the league that the player has entered ends; 0 without one.</summary>
    public static double GetLeagueTimer() => PlayerDataManager.leagueEventData is { } league ? Until(league.EndTime) : 0;

    /// <summary>Seconds until the league that runs in this version of the game ends; 0 without one.</summary>
    public static double GetVersionLeagueTimer() => SpecDataManager.Instance.GetCurrentLeagueSpec() is { } league
        ? Until(TimeZoneInfo.ConvertTime(league.end_datetime, PacificTime.Zone))
        : 0;

    public static double GetTalentShowTimer() => PlayerDataManager.talentEventData?.GetRemainTimeServer() ?? 0;

    /// <summary>Seconds until this week's talent show ends, also for a player who hasn't entered it.</summary>
    public static double GetShowTimer() => PlayerDataManager.talentEventData != null
        ? GetTalentShowTimer()
        : Until(DayOfWeekToDateTime(7, isBeginTime: true).AddDays(1) - TalentShowEventData.Break);

    /// <summary>Seconds until the running block collection ends.</summary>
    public static double GetCollectTimer() => SpecDataManager.Instance.GetCurrentCollectEvent() is null ? 0 : Until(CollectEnd);

    /// <summary>The last second of the running block collection; the zero date without one.</summary>
    public static DateTime CollectEnd => SpecDataManager.Instance.GetCurrentCollectEvent() is { } running
        ? DayOfWeekToDateTime(running.end_weekday, isBeginTime: false)
        : default;

    /// <summary>Whether a block collection that ends at this time is still shown. It disappears a moment before it ends.</summary>
    public static bool IsCollecting(DateTime end) => Until(end) > CollectCloses;

    /// <summary>Whether the last second of an event has passed.</summary>
    public static bool HasEnded(DateTime lastSecond) => Until(lastSecond) <= -1;

    /// <summary>Whether this progress belongs to an earlier block collection than the one that runs now. False while none runs.</summary>
    public static bool IsOver(UserCollectMissionData progress) => SpecDataManager.Instance.GetCurrentCollectEvent() is { } running
        && (progress.collection_event_id != running.id || Periods.IsOver(LastDay(running, progress.updated_at), LastDay(running, null), ref progress.seen));

    /// <summary>Whether this progress belongs to this week's block collection.</summary>
    public static bool IsPresent(UserCollectMissionData progress) => SpecDataManager.Instance.GetCurrentCollectEvent() is { } running
        && progress.collection_event_id == running.id && LastDay(running, progress.updated_at) == LastDay(running, null);

    /// <summary>The last second of the running cookie event; the zero date without one.</summary>
    public static DateTime CookieEnd => SpecDataManager.Instance.GetCurrentRunningPobbleCookieEventSpec() is { } running
        ? DayOfWeekToDateTime(running.end_weekday, isBeginTime: false)
        : default;

    /// <summary>
    /// The last day of a block collection in the week of the given day, as a <see cref="DateOnly.DayNumber"/>. The given day is in Pacific
    /// time. If it can't be read, today is used.
    /// </summary>
    static int LastDay(SpecCollectionEvent collection, string? day)
    {
        var date = DateTime.TryParse(day, CultureInfo.InvariantCulture, out var read) ? read : Now;
        return DateOnly.FromDateTime(date).DayNumber + Math.Max(0, collection.end_weekday - SpecDataManager.WeekDay(date));
    }

    /// <summary>Seconds until the end of the month, when the monthly pass ends.</summary>
    public static double GetSeasonPassTime() => Until(new DateTime(Now.Year, Now.Month, 1).AddMonths(1));

    /// <summary>How many seconds ago a message was sent. Its time is given in Unix milliseconds of the server.</summary>
    public static double GetChatTimer(long timer) => (SpecNeeds.Calendar.ServerNow - DateTime.UnixEpoch.AddMilliseconds(timer)).TotalSeconds;

    /// <summary>The current minute. When this number changes, texts like "5 minutes ago" are updated.</summary>
    public static int Minute => (int)(PlayerNeeds.Clock.GetUtcNow().ToUnixTimeSeconds() / 60);

    /// <summary>Seconds until the player may ask the team for lives again; below 0 once they may.</summary>
    public static int GetSpendTime() => (int)GetRemainTimeServer(PlayerDataManager.guild_life_expire_timestamp);

    /// <summary>Seconds until a time given in Unix seconds of the server.</summary>
    public static double GetRemainTimeServer(long timestamp) => (DateTime.UnixEpoch.AddSeconds(timestamp) - SpecNeeds.Calendar.ServerNow).TotalSeconds;

    /// <summary>Seconds until a time on the Pacific clock.</summary>
    public static double Until(DateTime end) => PacificTime.Between(Now, end).TotalSeconds;

    // Nothing in the game calls these yet.

    /// <summary>
    /// The number of a date's week in the year. Weeks begin every seven days from 2 January, but a Sunday still belongs to the week before.
    /// </summary>
    public static int GetCurrentWeek(DateTime time) => (time.DayOfYear + 5) / 7 + (time.DayOfWeek == DayOfWeek.Sunday ? 0 : 1);

    /// <summary>The present week of the year. Weeks begin on Monday, and the first one has at least four days.</summary>
    public static int GetCurrentYearWeek() => CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(Now, CalendarWeekRule.FirstFourDayWeek, DayOfWeek.Monday);
}
