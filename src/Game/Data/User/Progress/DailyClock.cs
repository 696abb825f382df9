namespace Velmorra.Data;

/// <summary>
/// The days by which daily gifts are counted: dates in the player's time zone, by the server's clock. Each day is represented by
/// the moment at which it began in that time zone, in UTC.
/// </summary>
static class DailyClock
{
    public static DateTime Today => MidnightBefore(SpecNeeds.Calendar.ServerNow);

    public static DateTime MidnightBefore(DateTime moment)
    {
        var zone = PlayerNeeds.Clock.LocalTimeZone;
        var day = TimeZoneInfo.ConvertTimeFromUtc(moment, zone).Date;
        return day - zone.GetUtcOffset(day);
    }

    /// <summary>
    /// How many days a day comes after the last daily gift; 0 if the day has no gift to give. It has none if its gift was taken
    /// on any device, or if it is a past day and a later gift was taken. If the last gift is dated after today, a clock was
    /// wrong, and today counts as the day after that gift. Earlier gifts are compared as well, since a clock that was behind may
    /// have dated the last one too early.
    /// </summary>
    public static int DaysSinceGift(DateTime day)
    {
        int date = DateOf(day), last = date - DateOf(LocalUserDataManager.GetLastAttendanceDateTime().ToUniversalTime());
        List<int> gaps = [last, .. PlayerDataManager.GiftDates.Select(taken => date - taken)];
        return gaps.Contains(0) ? 0 : last < 0 ? IsToday(day) ? 1 : 0 : gaps.Where(static gap => gap > 0).Min();
    }

    public static bool IsToday(DateTime day) => DateOf(day) == DateOf(Today);

    static int DateOf(DateTime day) => UserAttendanceData.DateOf(PlayerDataManager.DateTimeToTimeStamp(day));
}
