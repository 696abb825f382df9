using System.Security.Cryptography;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server.Access;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>A player's record on the server. Device ids are stored as hashes, because a guest needs nothing else to log in.</summary>
sealed record PlayerFile(UserData Record, long Created, byte[]? SavedBy)
{
    public const string Table = """
        create table if not exists player (uid integer primary key, record text not null check (json_valid(record)), created integer not null, seen integer not null, saved_by blob);
        create table if not exists device (id blob primary key, uid integer not null references player) without rowid;
        create index if not exists device_of on device (uid);
        create table if not exists seen_early (uid integer primary key, time integer not null);
        create table if not exists deleted (uid integer primary key);
        """ + DamagedRow.Table + Visitors.Table;

    /// <summary>
    /// SQL that lets guests log in again after a damaged file has lost their devices. Each guest gets the device that last saved the
    /// guest's record.
    /// </summary>
    public const string Mending = "insert or ignore into device select saved_by, uid from player where saved_by is not null and uid not in (select uid from linked_account);";

    /// <summary>The lowest uid of a person. Bots have lower uids.</summary>
    public const int FirstUid = 10_000_000;

    /// <summary>The maximum length of a record, about ten times the usual length.</summary>
    const int LongestRecord = 100_000;


    public bool WasSavedBy(string device) => SavedBy != null && SavedBy.AsSpan().SequenceEqual(Sessions.Hash(device));

    public static PlayerFile? Find(Call call, int uid) => Find(call, "@0", uid);

    public static PlayerFile Get(Call call, int uid) => Find(call, uid) ?? throw new Refusal(Refusal.Unknown, "No such player");

    public static PlayerFile? FindByDevice(Call call, string device) => Find(call, "(select uid from device where id = @0)", Sessions.Hash(device));

    /// <summary>Whether a remembered player can be created again with the same uid, after the server has lost its file.</summary>
    public static bool CanReturn(Call call, int remembered) => remembered >= FirstUid && IsFree(call, remembered);

    /// <param name="call">The request of the login.</param>
    /// <param name="device">The device's id, which is a guest's only key.</param>
    /// <param name="remembered">The uid that the game remembers. The new player gets this uid if it is free.</param>
    /// <param name="nickname">The wanted nickname. Ignored if it isn't allowed.</param>
    /// <param name="isGuest">
    /// True for a guest, who gets the device even if it belonged to another player. A player with an account gets the device only if it
    /// belongs to nobody.
    /// </param>
    public static PlayerFile Create(Call call, string device, int remembered, string? nickname, bool isGuest)
    {
        int uid = CanReturn(call, remembered) ? remembered : DrawUid(call);
        var record = new UserData { uid = uid };
        if (nickname != null && Nicknames.IsAllowed(nickname)) record.nickname = nickname;
        call.Data.Execute("insert into player values (@0, @1, @2, @2, null)", uid, Json.Write(record), call.Now);
        call.Data.Execute($"insert or {(isGuest ? "replace" : "ignore")} into device values (@0, @1)", Sessions.Hash(device), uid);
        if (isGuest) Visitors.Add(call, uid);
        return Get(call, uid);
    }

    /// <summary>Saves a record. Refuses a record that is too long, unless the stored record is already as long.</summary>
    public static void Store(Call call, UserData record, string device)
    {
        string text = Json.Write(record);
        if (text.Length > LongestRecord
            && text.Length > call.Data.Read("select length(record) from player where uid = @0", row => row.GetInt32(0), record.uid)[0])
            throw new Refusal(Refusal.TooLarge, "No game has so much");
        call.Data.Execute("update player set record = @1, saved_by = @2 where uid = @0", record.uid, text, Sessions.Hash(device));
    }

    public static void Rename(Call call, string name) =>
        call.Data.Execute("update player set record = @1 where uid = @0", call.Player, Json.Write(Get(call, call.Player).Record with { nickname = name }));

    /// <summary>
    /// Deletes the player, and everything that services store about them. The uid is never used again. Otherwise, another device that
    /// remembers the uid would bring the player back.
    /// </summary>
    public static void Delete(Call call)
    {
        foreach (string table in AllTables(call)) call.Data.Execute($"delete from {table} where uid = @0", call.Player);
        call.Data.Execute("insert into deleted values (@0)", call.Player);
    }

    /// <summary>
    /// The names of all tables with data about players. The table of the players themselves comes last, because other tables refer to it.
    /// </summary>
    public static List<string> AllTables(Call call) => call.Data.Read("""
        select t.name from sqlite_schema t join pragma_table_info(t.name) c where t.type = 'table' and c.name = 'uid' order by t.name = 'player'
        """, row => row.GetString(0));

    /// <summary>
    /// When the player was last here, in Unix seconds. If the stored time is in the future, the clock was wrong. Until that time has
    /// passed, visits are stored in a separate table (seen_early).
    /// </summary>
    public static long LastSeen(Call call, int uid) => IsEarly(call, uid, out long seen)
        ? call.Data.Read("select time from seen_early where uid = @0", row => row.GetInt64(0), uid).Append(call.Now).Min() : seen;

    /// <summary>Notes that the player is here now.</summary>
    public static void See(Call call, int uid)
    {
        Visitors.See(call, uid);
        if (IsEarly(call, uid, out _))
        {
            call.Data.Execute("insert or replace into seen_early values (@0, @1)", uid, call.Now);
            return;
        }
        call.Data.Execute("delete from seen_early where uid = @0", uid);
        call.Data.Execute("update player set seen = @1 where uid = @0", uid, call.Now);
    }

    static bool IsEarly(Call call, int uid, out long seen)
    {
        seen = call.Data.Read("select seen from player where uid = @0", row => row.GetInt64(0), uid)[0];
        return seen > call.Now;
    }

    public static bool IsDeleted(Call call, int uid) => call.Data.Read("select 1 from deleted where uid = @0", _ => 1, uid).Count > 0;

    static int DrawUid(Call call)
    {
        int uid;
        do uid = RandomNumberGenerator.GetInt32(FirstUid, int.MaxValue);
        while (!IsFree(call, uid));
        return uid;
    }

    static bool IsFree(Call call, int uid) =>
        call.Data.Read("select 1 from player where uid = @0 union select 1 from deleted where uid = @0", _ => 1, uid).Count == 0;

    static PlayerFile? Find(Call call, string uid, object value) =>
        call.Data.Read($"select uid, record, created, saved_by from player where uid = {uid}",
            row => (Uid: row.GetInt32(0), Text: row.GetString(1), Created: row.GetInt64(2), SavedBy: row.IsDBNull(3) ? null : (byte[])row[3]),
            value) is [var row]
            ? new(DamagedRow.Read(call, row.Uid, row.Text), row.Created, row.SavedBy) : null;
}
