using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The login step: the device's record and the server's become one.</summary>
public static partial class PlayerDataManager
{
    const string AccountKey = "AccountOfUserData";

    /// <summary>The record of the last login reply, as received.</summary>
    public static UserData? loginServerUserData { get; private set; }

    /// <summary>
    /// Joins the server's record with the device's. Also runs offline, where the arguments are null. True if the record that was
    /// played on this device has been replaced.
    /// </summary>
    /// <param name="isAbused">See <see cref="ResponsePacket_Login.IsBinding"/>.</param>
    /// <param name="isApart">See <see cref="ResponsePacket_Login.is_apart"/>.</param>
    public static bool LoginSuccess(
        UserData? serverUserInfo, ResponsePacket_Login.talentShowState? talentInfo, ResponsePacket_Login.leagueState? leagueInfo,
        bool isAbused, bool isApart = false)
    {
        // Stops saving until the login is done, so that nothing half-done reaches the disk.
        isLoginSuccess = false;
        ClearStageLocalData();
        if (serverUserInfo != null && !isAbused && IsNumberedAnew(serverUserInfo)) TakeNumber(serverUserInfo.uid);
        bool replaced = WouldBeReplaced(serverUserInfo, isAbused, isApart);
        hasChangedGame = replaced && Record.uid != serverUserInfo?.uid && Record.IsPlayed();
        var claims = Record.uid == serverUserInfo?.uid ? Record.attendance_info : null;
        if (serverUserInfo != null) Merge(serverUserInfo, replaced, isAbused);
        loginServerUserData = serverUserInfo;
        TakeCompetitions(talentInfo, leagueInfo);
        TakeServerCopy(serverUserInfo);
        if (serverUserInfo != null && !replaced) TellWholeLists();
        SetDefaultValue();
        if (serverUserInfo != null) TakeIdentity(serverUserInfo, claims ?? Record.attendance_info);
        // Otherwise this record, which has nothing new, would win over one that is played on another device from now on.
        if (serverUserInfo != null && FindDifference() == null) Record.sync_version = serverUserInfo.sync_version;
        SetNextAttendance();
        isLoginSuccess = true;
        foreach (var won in Dues.Of<GameEndInfo>()) BookClear(won);
        ReceiveAgain();
        return replaced;
    }

    /// <summary>
    /// Whether a login would replace the device's record. It does if <paramref name="isAbused"/> is set, or if the record is
    /// another player's, or older than the server's. A server's record that was never used doesn't replace one of the same player,
    /// since the server may have lost its copy.
    /// </summary>
    public static bool WouldBeReplaced(UserData? server, bool isAbused, bool isApart = false)
    {
        if (server == null) return false;
        if (isAbused) return true;
        bool isSomebodyElse = IsOfAnother || isApart && Record.uid != 0 || OtherPlayers.Has(server.uid) || OtherPlayers.Has(0);
        if (IsUnused(server) && !isSomebodyElse) return false;
        return Record.uid != server.uid && !IsNumberedAnew(server) || IsOlder(Record, server);
    }

    /// <summary>
    /// Whether the device's record is older than the server's: the one with fewer saves is older. If the device's number of saves
    /// couldn't be read, the times at which the player last played are compared.
    /// </summary>
    static bool IsOlder(UserData own, UserData server) => own.unread_list?.Contains(nameof(UserData.sync_version)) == true
        ? own.latest_timestamp < server.latest_timestamp : own.sync_version < server.sync_version;

    /// <summary>Whether the record belongs to another account than the one that logs in.</summary>
    static bool IsOfAnother => Record.uid != 0 && Preferences.GetString(AccountKey) is [_, ..] owner && owner != PlayerNeeds.Server.Account;

    /// <summary>
    /// Whether the server has given the same account a new player id, as may happen after it has lost its database. Also true if
    /// the id in the record couldn't be read.
    /// </summary>
    static bool IsNumberedAnew(UserData server) => Record.uid != server.uid && PlayerNeeds.Server.Account == Preferences.GetString(AccountKey)
        && (Record.uid != 0 && PlayerNeeds.Server.Account != "" || Record.unread_list?.Contains(nameof(UserData.uid)) == true);

    /// <summary>
    /// Whether nobody has played with the server's record yet. The server counts saves from 0 on, so a lower number means none.
    /// </summary>
    static bool IsUnused(UserData server) => IsPristine(server) && (Record.uid == 0 || server.sync_version < 0);

    static void Merge(UserData server, bool replaced, bool isAbused)
    {
        if (Record.uid != server.uid) ResetCompetitions();
        if (server.stage == UserData.Staging && Record.stage != UserData.Staging) OtherPlayers.KeepLive(Record);
        UserData? outside = null;
        if (replaced && Record.uid != server.uid)
        {
            if (Record.uid == 0) outside = BegunAlone.TakeFromOutside(Record);
            if (!isAbused) OtherPlayers.Keep(Record);
            var known = OtherPlayers.Take(server.uid) ?? (IsUnused(server) ? OtherPlayers.Take(0) : null);
            if (known == null && !server.IsPlayed()) GameMemory.Clear();
            userData = known ?? new();
            replaced = known == null || IsOlder(known, server);
        }
        if (Record.uid == 0) Record.sync_version = Math.Max(Record.sync_version, server.sync_version);
        if (replaced) Replace(CloneUserData(server));
        else Complete(CloneUserData(server));
        if (outside != null) RecordMeeting.CarryOver(outside, Record, isReplaced: false);
        if (EarlierDues.TakeOver(Record)) Dues.IsChanged = true;
    }

    static void Replace(UserData server)
    {
        var given = Record;
        if (given.uid == server.uid) UnreadParts.Fill(server, given);
        userData = server;
        RecordMeeting.CarryOver(given, server, isReplaced: true);
        // If a level is running in the server's record, it is played on another device, which also takes the life if the player
        // gives up. A life or streak that was lost on this device belonged to the old record.
        ClearNeedLifeReduceOnStart();
        (livesBeforeLoss, hasLostStreak) = (0, false);
    }

    static void Complete(UserData server)
    {
        UnreadParts.Fill(Record, server);
        RecordMeeting.CarryOver(server, Record, isReplaced: false);
        if (string.IsNullOrEmpty(Record.stage)) Record.stage = server.stage;
        if (Record.user_collect_list.Count == 0) Record.user_collect_list.AddRange(server.user_collect_list.Take(1));
    }

    /// <summary>
    /// Takes the player's id and name from the server, whichever record was kept. Of the two lists of daily gifts, the later one
    /// counts.
    /// </summary>
    static void TakeIdentity(UserData server, List<UserAttendanceData> claims)
    {
        TakeNumber(server.uid);
        Preferences.SetString(AccountKey, PlayerNeeds.Server.Account);
        Record.nickname = server.nickname;
        Record.attendance_info = Later(claims, CloneUserData(server).attendance_info);
        TellAttendanceAgain(server.attendance_info);
        PlayerNeeds.Server.SetUser(server.uid);
    }

    static void TakeNumber(int uid)
    {
        if (Record.uid != uid) KnownAlbums.Move(Record.uid, uid);
        Record.uid = uid;
    }
}
