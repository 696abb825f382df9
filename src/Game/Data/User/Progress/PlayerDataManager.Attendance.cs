namespace Velmorra.Data;

/// <summary>
/// Which daily gift comes next: the one after the last that was taken. After a missed day, the gifts' popup begins with the first again.
/// <see cref="DailyClock"/> tells which days have a gift.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>
    /// The dates of all daily gifts that this record or the server knows of, as numbers from <see cref="UserAttendanceData.DateOf(long)"/>.
    /// </summary>
    public static IEnumerable<int> GiftDates => Record.attendance_info.Concat(loginServerUserData?.attendance_info ?? [])
        .Select(static claim => UserAttendanceData.DateOf(claim.received_timestamp))
        .Concat((Record.user_receipt_list ?? []).Select(UserAttendanceData.DateOf).OfType<int>());

    /// <summary>
    /// Notes that a daily gift was taken. Called in the frame in which the player gets the gift, so that both are saved together.
    /// The game reports the gift to the server until the server has confirmed it.
    /// </summary>
    public static void TakeAttendance(UserAttendanceData claim)
    {
        Record.attendance_info = [.. Record.attendance_info.TakeLast(UserAttendanceData.Kept - 1), claim];
        Dues.Keep(claim);
        SetNextAttendance();
        LocalUserDataManager.SaveLocalUserData();
    }

    /// <summary>
    /// Chooses between the device's list of taken gifts and the server's: the list with the latest gift counts. Either list may
    /// lack the last gifts of the other.
    /// </summary>
    static List<UserAttendanceData> Later(List<UserAttendanceData> own, List<UserAttendanceData> servers)
    {
        if (servers is not [.., var theirs] || own.Contains(theirs)) return own;
        return own is not [.., var mine] || servers.Contains(mine) || theirs.received_timestamp >= mine.received_timestamp ? servers : own;
    }

    /// <summary>Lets the game report the last gifts again if the server has forgotten them, as after a backup of its data was restored.</summary>
    static void TellAttendanceAgain(List<UserAttendanceData> known)
    {
        int told = Record.attendance_info.FindLastIndex(known.Contains) + 1;
        foreach (var claim in Record.attendance_info.Skip(told).Except(Dues.Of<UserAttendanceData>())) Dues.Keep(claim);
    }

    /// <summary>
    /// Sets the next day of the calendar from the gifts in the player's record. The day stored on this device
    /// may be that of another player.
    /// </summary>
    static void SetNextAttendance()
    {
        var last = Record.attendance_info.LastOrDefault();
        var calendar = last == null ? null : SpecDataManager.Instance.GetAttendanceData(last.attendance_id);
        if (last != null && calendar == null) return;
        LocalUserDataManager.SetAttendanceDayCount(last == null || last.day >= calendar!.day_count ? 1 : last.day + 1);
        LocalUserDataManager.SetLastAttendanceDateTime(DateTime.UnixEpoch.AddSeconds(last?.received_timestamp ?? 0));
    }
}
