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
    /// How many days after the last daily gift a day comes; 0 if the player can't get a gift for it. That is so if the gift of
    /// that day, or of a later one, was taken. But if a gift is dated after today, a clock was wrong, and today still has a gift.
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
