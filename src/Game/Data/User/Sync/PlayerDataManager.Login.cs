namespace Velmorra.Data;

/// <summary>The login step: the device's record and the server's become one.</summary>
public static partial class PlayerDataManager
{
    /// <summary>The record of the last login reply, as received.</summary>
    public static UserData? loginServerUserData { get; private set; }

    /// <summary>Also runs without an answer, offline; the arguments are then null.</summary>
    public static void LoginSuccess(
        UserData? serverUserInfo, ResponsePacket_Login.talentShowState? talentInfo, ResponsePacket_Login.leagueState? leagueInfo, bool isAbused)
    {
        ClearStageLocalData();
        if (serverUserInfo != null) Merge(serverUserInfo, isAbused);
        loginServerUserData = serverUserInfo;
        TakeCompetitions(talentInfo, leagueInfo);
        TakeServerCopy(CloneUserData(serverUserInfo));
        SetDefaultValue();
        if (serverUserInfo != null) TakeIdentity(serverUserInfo);
        SetNextAttendance();
        isLoginSuccess = true;
    }

    static void Merge(UserData server, bool isAbused)
    {
        if (Record.uid != server.uid) ResetCompetitions();
        bool startedOffline = Record.uid == 0 && IsPristine(server) && !isAbused;
        if (startedOffline) Record.sync_version = Math.Max(Record.sync_version, server.sync_version);
        else if (isAbused || Record.uid != server.uid || Record.sync_version < server.sync_version)
        {
            userData = CloneUserData(server);
            return;
        }
        if (string.IsNullOrEmpty(Record.stage)) Record.stage = server.stage;
        if (Record.user_collect_list.Count == 0)
            Record.user_collect_list.AddRange(CloneUserData(server).user_collect_list.Take(1));
    }

    /// <summary>Whichever record was kept, who the player is and what was claimed for attendance is the server's word.</summary>
    static void TakeIdentity(UserData server)
    {
        Record.uid = server.uid;
        Record.nickname = server.nickname;
        Record.attendance_info = CloneUserData(server).attendance_info;
        PlayerNeeds.Server.SetUser(server.uid);
    }

    static void SetNextAttendance()
    {
        if (Record.attendance_info.MaxBy(claim => claim.day) is not { } last
            || SpecDataManager.Instance.GetAttendanceData(last.attendance_id) is not { } calendar)
            return;
        LocalUserDataManager.SetAttendanceDayCount(last.day + 1 > calendar.day_count ? 1 : last.day + 1);
        LocalUserDataManager.SetLastAttendanceDateTime(DateTimeOffset.FromUnixTimeSeconds(last.received_timestamp).UtcDateTime);
    }
}
