using Velmorra.Data;

namespace Velmorra.Events;

/// <summary>The days of the gifts: the server's time on the calendar at the player's wall.</summary>
static class DailyClock
{
    static readonly TimeSpan half = TimeSpan.FromHours(12);

    static TimeZoneInfo Zone => PlayerNeeds.Clock.LocalTimeZone;
    static DateTime Today => TimeZoneInfo.ConvertTimeFromUtc(SpecNeeds.Calendar.ServerNow, Zone).Date;

    /// <summary>When today began, in UTC.</summary>
    public static DateTime Midnight => Today - Zone.GetUtcOffset(Today);

    /// <summary>
    /// A gift dated ahead counts as yesterday's. Where the last one was dated by a clock that stood in the past, those before it count.
    /// </summary>
    public static int DaysSinceGift()
    {
        int last = DaysSince(LocalUserDataManager.GetLastAttendanceDateTime());
        if (last is < 0 or 1) return 1;
        return PlayerDataManager.Attendances.Select(static claim => DaysSince(DateTime.UnixEpoch.AddSeconds(claim.received_timestamp)))
            .Where(static days => days >= 0).Append(last).Min();
    }

    /// <param name="date">In UTC.</param>
    public static bool IsToday(DateTime date) => TimeZoneInfo.ConvertTimeFromUtc(date, Zone).Date == Today;

    /// <param name="midnight">When an earlier day began. At its noon it is that day also for who has travelled since, and where clocks change at midnight.</param>
    public static int DaysSince(DateTime midnight) => (Today - TimeZoneInfo.ConvertTimeFromUtc(midnight.ToUniversalTime() + half, Zone).Date).Days;
}
