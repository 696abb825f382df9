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

    /// <param name="midnight">When an earlier day began. At its noon it is that day also for who has travelled since, and where clocks change at midnight.</param>
    public static int DaysSince(DateTime midnight) => (Today - TimeZoneInfo.ConvertTimeFromUtc(midnight.ToUniversalTime() + half, Zone).Date).Days;
}
