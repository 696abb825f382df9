namespace Modules;

/// <summary>Small helpers that every screen uses.</summary>
public static partial class GameUtils
{
    public static DateTime ConvertToDateTime(int value) => DateTime.UnixEpoch.AddSeconds(value);

    /// <summary>Whatever clock the date is of, it counts as UTC: it comes back as it was.</summary>
    public static int ConvertToTimestamp(DateTime value) => (int)(value - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Whole days since the midnight that began the first date's day.</summary>
    public static int GetDurationDay(DateTime startDate, DateTime curDate) => (int)(curDate - startDate.Date).TotalDays;
}
