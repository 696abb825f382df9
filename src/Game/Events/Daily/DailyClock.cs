using Velmorra.Data;

namespace Velmorra.Events;

/// <summary>The days of the gifts: the server's time on the calendar at the player's wall.</summary>
static class DailyClock
{
    static readonly TimeSpan half = TimeSpan.FromHours(12);

    static TimeZoneInfo Zone => PlayerNeeds.Clock.LocalTimeZone;
    static DateTime Today => DayOf(SpecNeeds.Calendar.ServerNow);

    /// <summary>When the day of that moment began. Both are in UTC.</summary>
    public static DateTime Midnight(DateTime moment) => DayOf(moment) - Zone.GetUtcOffset(DayOf(moment));

    /// <summary>
    /// A gift dated ahead counts as yesterday's. Where the last one was dated by a clock that stood in the past, those before it count.
    /// </summary>
    /// <param name="moment">Until when; in UTC.</param>
    public static int DaysSinceGift(DateTime moment)
    {
        int last = Days(LocalUserDataManager.GetLastAttendanceDateTime(), moment);
        if (last is < 0 or 1) return 1;
        return PlayerDataManager.Attendances.Select(claim => Days(DateTime.UnixEpoch.AddSeconds(claim.received_timestamp), moment))
            .Where(static days => days >= 0).Append(last).Min();
    }

    /// <param name="date">In UTC.</param>
    public static bool IsToday(DateTime date) => DayOf(date) == Today;

    static DateTime DayOf(DateTime moment) => TimeZoneInfo.ConvertTimeFromUtc(moment, Zone).Date;

    /// <param name="midnight">When an earlier day began. At its noon it is that day also for who has travelled since, and where clocks change at midnight.</param>
    /// <param name="moment">In UTC.</param>
    static int Days(DateTime midnight, DateTime moment) => (DayOf(moment) - DayOf(midnight.ToUniversalTime() + half)).Days;
}
