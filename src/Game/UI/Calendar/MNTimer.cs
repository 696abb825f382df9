using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.UI;

/// <summary>
/// Countdowns, in seconds. All follow the Pacific calendar, whatever the player's own zone, and count the time that really
/// passes, also across a change of the clock. Only sales follow the device's days.
/// </summary>
public static partial class MNTimer
{
    const double CollectCloses = 2;

    static readonly TimeSpan second = TimeSpan.FromSeconds(1);

    /// <summary>For an offer with rules of its own: the seconds that it still stands, or -1.</summary>
    public static Func<InAppID, double>? OfferSeconds { get; set; }

    static DateTime Now => SpecNeeds.Calendar.PacificNow;

    /// <summary>The next such weekday (Monday 1 to Sunday 7), today included: when it begins, or its last second.</summary>
    public static DateTime DayOfWeekToDateTime(int dayOfWeek, bool isBeginTime)
    {
        var day = Now.Date.AddDays((dayOfWeek - SpecDataManager.Today + 7) % 7);
        return isBeginTime ? day : day.AddDays(1) - second;
    }

    /// <summary>Of the league that the player has entered; 0 without one.</summary>
    public static double GetLeagueTimer() => PlayerDataManager.leagueEventData is { } league ? Until(league.EndTime) : 0;

    /// <summary>Of the league that runs in this version; 0 without one.</summary>
    public static double GetVersionLeagueTimer() => SpecDataManager.Instance.GetCurrentLeagueSpec() is { } league
        ? Until(TimeZoneInfo.ConvertTime(league.end_datetime, PacificTime.Zone))
        : 0;

    public static double GetTalentShowTimer() => PlayerDataManager.talentEventData?.GetRemainTimeServer() ?? 0;

    /// <summary>Of this week's talent show, also for who hasn't entered it.</summary>
    public static double GetShowTimer() => PlayerDataManager.talentEventData != null
        ? GetTalentShowTimer()
        : Until(DayOfWeekToDateTime(7, isBeginTime: true).AddDays(1) - TalentShowEventData.Break);

    /// <summary>Seconds until the running block collection ends.</summary>
    public static double GetCollectTimer() => SpecDataManager.Instance.GetCurrentCollectEvent() is null ? 0 : Until(CollectEnd);

    /// <summary>The last second of the running block collection; the zero date without one.</summary>
    public static DateTime CollectEnd => SpecDataManager.Instance.GetCurrentCollectEvent() is { } running
        ? DayOfWeekToDateTime(running.end_weekday, isBeginTime: false)
        : default;

    /// <summary>Whether a collection is still shown. It hides a moment before its end.</summary>
    public static bool IsCollecting(DateTime end) => Until(end) > CollectCloses;

    /// <summary>Whether the last second of an event has passed.</summary>
    public static bool HasEnded(DateTime lastSecond) => Until(lastSecond) <= -1;

    /// <summary>Whether this is how far the player came in a collection that has ended.</summary>
    public static bool IsOver(UserCollectMissionData progress) => SpecDataManager.Instance.GetCurrentCollectEvent() is { } running
        && (progress.collection_event_id != running.id || Periods.IsOver(LastDay(running, progress.updated_at), LastDay(running, null), ref progress.seen));

    /// <summary>Whether it is of this very week's collection.</summary>
    public static bool IsPresent(UserCollectMissionData progress) => SpecDataManager.Instance.GetCurrentCollectEvent() is { } running
        && progress.collection_event_id == running.id && LastDay(running, progress.updated_at) == LastDay(running, null);

    /// <summary>The last second of the running cookie event; the zero date without one.</summary>
    public static DateTime CookieEnd => SpecDataManager.Instance.GetCurrentRunningPobbleCookieEventSpec() is { } running
        ? DayOfWeekToDateTime(running.end_weekday, isBeginTime: false)
        : default;

    /// <summary>Of the week of a collection in which a day lies, in Pacific time. A day that nobody can read is today.</summary>
    static int LastDay(SpecCollectionEvent collection, string? day)
    {
        var date = DateTime.TryParse(day, CultureInfo.InvariantCulture, out var read) ? read : Now;
        return DateOnly.FromDateTime(date).DayNumber + Math.Max(0, collection.end_weekday - SpecDataManager.WeekDay(date));
    }

    /// <summary>Of the VIP pass, which ends with the month.</summary>
    public static double GetSeasonPassTime() => Until(new DateTime(Now.Year, Now.Month, 1).AddMonths(1));

    /// <summary>How long ago a message was sent, given in Unix milliseconds of the server.</summary>
    public static double GetChatTimer(long timer) => (SpecNeeds.Calendar.ServerNow - DateTime.UnixEpoch.AddMilliseconds(timer)).TotalSeconds;

    /// <summary>Another one each minute, for what tells how long ago something was.</summary>
    public static int Minute => (int)(PlayerNeeds.Clock.GetUtcNow().ToUnixTimeSeconds() / 60);

    /// <summary>Until the team may be asked for lives again; below 0 once it may.</summary>
    public static int GetSpendTime() => (int)GetRemainTimeServer(PlayerDataManager.guild_life_expire_timestamp);

    /// <summary>Seconds until a time given in Unix seconds of the server.</summary>
    public static double GetRemainTimeServer(long timestamp) => (DateTime.UnixEpoch.AddSeconds(timestamp) - SpecNeeds.Calendar.ServerNow).TotalSeconds;

    /// <summary>Seconds until a time on the Pacific clock.</summary>
    public static double Until(DateTime end) => PacificTime.Between(Now, end).TotalSeconds;

    // Nothing in the game calls these yet.

    /// <summary>The weeks that have begun since New Year on the weekday of the date, and one more unless that is a Sunday.</summary>
    public static int GetCurrentWeek(DateTime time) => (time.DayOfYear + 5) / 7 + (time.DayOfWeek == DayOfWeek.Sunday ? 0 : 1);

    /// <summary>Of today. Weeks begin on Monday, and the first one has at least four days.</summary>
    public static int GetCurrentYearWeek() => CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(Now, CalendarWeekRule.FirstFourDayWeek, DayOfWeek.Monday);
}
