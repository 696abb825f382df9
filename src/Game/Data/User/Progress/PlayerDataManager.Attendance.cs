namespace Velmorra.Data;

/// <summary>Which gift for coming back comes next. The last one taken decides, and who takes the next is asked elsewhere.</summary>
public static partial class PlayerDataManager
{
    /// <summary>Of all gifts that this record or the server knows of, as <see cref="UserAttendanceData.DateOf"/> numbers them.</summary>
    public static IEnumerable<int> GiftDates => Record.attendance_info.Concat(loginServerUserData?.attendance_info ?? [])
        .Select(static claim => UserAttendanceData.DateOf(claim.received_timestamp))
        .Concat((Record.user_receipt_list ?? []).Select(UserAttendanceData.DateOf).OfType<int>());

    /// <summary>In the same frame as the gift itself. The server is told until it knows.</summary>
    public static void TakeAttendance(UserAttendanceData claim)
    {
        Record.attendance_info = [.. Record.attendance_info.TakeLast(UserAttendanceData.Kept - 1), claim];
        Dues.Keep(claim);
        SetNextAttendance();
        LocalUserDataManager.SaveLocalUserData();
    }

    /// <summary>Of one player's claims the later ones hold: the server may not have heard of the device's own, or of one after another.</summary>
    static List<UserAttendanceData> Later(List<UserAttendanceData> own, List<UserAttendanceData> servers)
    {
        if (servers is not [.., var theirs] || own.Contains(theirs)) return own;
        return own is not [.., var mine] || servers.Contains(mine) || theirs.received_timestamp >= mine.received_timestamp ? servers : own;
    }

    /// <summary>The day belongs to the player, not to whoever played on this device before.</summary>
    static void SetNextAttendance()
    {
        var last = Record.attendance_info.LastOrDefault();
        var calendar = last == null ? null : SpecDataManager.Instance.GetAttendanceData(last.attendance_id);
        if (last != null && calendar == null) return;
        LocalUserDataManager.SetAttendanceDayCount(last == null || last.day >= calendar!.day_count ? 1 : last.day + 1);
        LocalUserDataManager.SetLastAttendanceDateTime(DateTime.UnixEpoch.AddSeconds(last?.received_timestamp ?? 0));
    }
}
