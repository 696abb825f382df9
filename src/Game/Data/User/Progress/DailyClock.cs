namespace Velmorra.Data;

/// <summary>
/// The days by which daily gifts are counted: dates in the player's time zone, by the server's clock. A day is named by the
/// moment of its midnight there, in UTC.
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
    /// How many days after the last daily gift a day is; 0 if it has no gift left. It has none if its own was taken, on any device,
    /// or that of a later day: nobody gets more by turning a clock back. If the last gift is dated in the future, a clock was wrong,
    /// and today counts as the day after it. Gifts before the last one count too, as that may be dated by a clock that was behind.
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
