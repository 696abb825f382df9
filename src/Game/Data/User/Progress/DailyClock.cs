namespace Velmorra.Data;

/// <summary>The days of the gifts: the server's time on the calendar at the player's wall. A day is named by its midnight there, in UTC.</summary>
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
    /// 0 if that day has had its gift, on whichever device, or if it is over and a later one has: nobody turns a clock back for more. Today, a
    /// gift dated ahead counts as yesterday's: a clock was wrong. Where the last one was dated by a clock that stood in the past, those
    /// before it count.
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
