namespace Modules;

/// <summary>Small helpers that many screens use.</summary>
public static partial class GameUtils
{
    public static DateTime ConvertToDateTime(int value) => DateTime.UnixEpoch.AddSeconds(value);

    /// <summary>
    /// The seconds from 1970 to a date. The date counts as UTC whatever clock it is from, so converting it back gives the same date.
    /// </summary>
    public static int ConvertToTimestamp(DateTime value) => (int)(value - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Whole days from the beginning of the first date's day to the second date.</summary>
    public static int GetDurationDay(DateTime startDate, DateTime curDate) => (int)(curDate - startDate.Date).TotalDays;
}
