namespace Velmorra.Data;

/// <summary>The login step: the device's record and the server's become one.</summary>
public static partial class PlayerDataManager
{
    /// <summary>The record of the last login reply, as received.</summary>
    public static UserData? loginServerUserData { get; private set; }

    /// <summary>Also runs without an answer, offline; the arguments are then null. True if the server's record took this one's place.</summary>
    public static bool LoginSuccess(
        UserData? serverUserInfo, ResponsePacket_Login.talentShowState? talentInfo, ResponsePacket_Login.leagueState? leagueInfo, bool isAbused)
    {
        ClearStageLocalData();
        bool replaced = WouldBeReplaced(serverUserInfo, isAbused);
        var claims = replaced && Record.uid != serverUserInfo?.uid ? [] : Record.attendance_info;
        if (serverUserInfo != null) Merge(serverUserInfo, replaced);
        loginServerUserData = serverUserInfo;
        TakeCompetitions(talentInfo, leagueInfo);
        TakeServerCopy(CloneUserData(serverUserInfo));
        SetDefaultValue();
        if (serverUserInfo != null) TakeIdentity(serverUserInfo, claims);
        SetNextAttendance();
        isLoginSuccess = true;
        foreach (var won in Dues.Of<GameEndInfo>()) BookClear(won);
        return replaced;
    }

    /// <summary>
    /// Whether such a reply to the login puts the server's record in the place of this one. One that nothing was done with does
    /// not: the player began without the server, or it knows the device no more.
    /// </summary>
    public static bool WouldBeReplaced(UserData? server, bool isAbused)
    {
        if (server == null || IsUnused(server) && !isAbused) return false;
        return isAbused || Record.uid != server.uid || Record.sync_version < server.sync_version;
    }

    /// <summary>A server counts the saves from 0 on.</summary>
    static bool IsUnused(UserData server) => IsPristine(server) && (Record.uid == 0 || server.sync_version < 0);

    static void Merge(UserData server, bool replaces)
    {
        if (Record.uid != server.uid) ResetCompetitions();
        // Whichever record gives way: what was paid for in it is due until the other one has it too.
        var (given, kept) = replaces ? (Record, server) : (server, Record);
        foreach (var purchase in (given.user_purchase_list ?? []).Except(kept.user_purchase_list ?? [])) Dues.Keep(purchase);
        if (!replaces || Record.uid == 0) Dues.TakeNumber(Record.uid, server.uid);
        if (replaces)
        {
            userData = CloneUserData(server);
            // It may run on another device, which pays for it.
            ClearNeedLifeReduceOnStart();
            return;
        }
        if (Record.uid == 0) Record.sync_version = Math.Max(Record.sync_version, server.sync_version);
        if (string.IsNullOrEmpty(Record.stage)) Record.stage = server.stage;
        if (Record.user_collect_list.Count == 0)
            Record.user_collect_list.AddRange(CloneUserData(server).user_collect_list.Take(1));
    }

    /// <summary>Whichever record was kept, who the player is stays the server's word.</summary>
    static void TakeIdentity(UserData server, List<UserAttendanceData> claims)
    {
        Record.uid = server.uid;
        Record.nickname = server.nickname;
        Record.attendance_info = Later(claims, CloneUserData(server).attendance_info);
        PlayerNeeds.Server.SetUser(server.uid);
    }
}
