namespace Velmorra.Data;

/// <summary>Which gift for coming back comes next. The last one taken decides, and who takes the next is asked elsewhere.</summary>
public static partial class PlayerDataManager
{
    /// <summary>In the same frame as the gift itself. The server is told until it knows.</summary>
    public static void TakeAttendance(UserAttendanceData claim)
    {
        Record.attendance_info = [claim];
        Dues.Keep(claim);
        SetNextAttendance();
        LocalUserDataManager.SaveLocalUserData();
    }

    /// <summary>Of one player's claims the later holds: the server may not have heard of the device's own.</summary>
    static List<UserAttendanceData> Later(List<UserAttendanceData> own, List<UserAttendanceData> servers) =>
        (Last(own)?.received_timestamp ?? 0) > (Last(servers)?.received_timestamp ?? 0) ? own : servers;

    static UserAttendanceData? Last(List<UserAttendanceData> claims) => claims.MaxBy(claim => claim.received_timestamp);

    /// <summary>The day belongs to the player, not to whoever played on this device before.</summary>
    static void SetNextAttendance()
    {
        var last = Last(Record.attendance_info);
        var calendar = last == null ? null : SpecDataManager.Instance.GetAttendanceData(last.attendance_id);
        if (last != null && calendar == null) return;
        LocalUserDataManager.SetAttendanceDayCount(last == null || last.day >= calendar!.day_count ? 1 : last.day + 1);
        LocalUserDataManager.SetLastAttendanceDateTime(DateTime.UnixEpoch.AddSeconds(last?.received_timestamp ?? 0));
    }
}
