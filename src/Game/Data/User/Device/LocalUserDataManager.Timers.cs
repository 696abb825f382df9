namespace Velmorra.Data;

/// <summary>Named timers, which pace offers and videos, and the day of the attendance calendar.</summary>
public static partial class LocalUserDataManager
{
    static int Now => (int)PlayerNeeds.Clock.GetUtcNow().ToUnixTimeSeconds();

    public static void SetTimer(string key, DateTime endTime) => SetTimer(key, PlayerNeeds.Clock.GetUtcNow().UtcDateTime, endTime);

    /// <summary>Starts a timer. If the timer is already running, it keeps the earlier start and the later end.</summary>
    public static void SetTimer(string key, DateTime startTime, DateTime endTime)
    {
        var (start, end) = (ToSeconds(startTime), ToSeconds(endTime));
        var timers = WritableDataOfServer().localTimerList;
        if (IsTimerRunning(key) && FindTimer(key) is { } running)
        {
            running.startTimestamp = Math.Min(running.startTimestamp, start);
            running.endTimestamp = Math.Max(running.endTimestamp, end);
        }
        else
        {
            timers.RemoveAll(timer => timer.key == key);
            timers.Add(new(key, start, end));
        }
        SaveLocalUserData();
    }

    public static bool IsTimerRunning(string key) =>
        FindTimer(key) is { } timer && timer.startTimestamp < Now && Now < timer.endTimestamp;

    /// <summary>Seconds to the timer's end, negative after it; -1 when there is no such timer.</summary>
    public static double GetRemainTimer(string key) => FindTimer(key) is { } timer ? timer.endTimestamp - Now : -1;

    public static int GetAttendanceDayCount() => data.attendanceDayCount;

    public static void SetAttendanceDayCount(int day) => data.attendanceDayCount = day;

    public static DateTime GetLastAttendanceDateTime() =>
        PlayerDataManager.TimeStampToDateTime(data.lastAttendanceTimestamp);

    public static void SetLastAttendanceDateTime(DateTime today) => data.lastAttendanceTimestamp = ToSeconds(today);

    static LocalTimerData? FindTimer(string key) => DataOfServer.localTimerList.Find(timer => timer.key == key);

    static int ToSeconds(DateTime time) => (int)PlayerDataManager.DateTimeToTimeStamp(time);
}
