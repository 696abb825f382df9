using System.Security.Cryptography;
using System.Text;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>
/// Remembers which login token belongs to which player. The server's file stores only hashes of the tokens, so nobody who reads the file
/// can play as somebody else.
/// </summary>
static class Sessions
{
    const int Day = 24 * 60 * 60;

    /// <summary>
    /// Seconds after which an unused session can be deleted, and how many old sessions each login deletes. A game that was left open for
    /// longer logs in again.
    /// </summary>
    const int Lifetime = 90 * Day, Portion = 20;

    /// <summary>
    /// Files of earlier servers don't contain the time when a session was last used. These sessions count as used when this server first
    /// opens the file.
    /// </summary>
    public static string Table => $"""
        create table if not exists session (token blob primary key, uid integer not null, used integer not null default {DateTimeOffset.UtcNow.ToUnixTimeSeconds()}) without rowid;
        create index if not exists session_used on session (used);
        create index if not exists session_of on session (uid);
        create table if not exists reader (uid integer not null, token blob not null, primary key (uid, token)) without rowid;
        """;

    /// <summary>
    /// SQL that makes all games log in again after a damaged file has lost some of their entries. Without any entry, a game with an old record
    /// could save it over a newer one.
    /// </summary>
    public const string Mending = "delete from reader; insert into reader select uid, x'' from player;";

    /// <summary>
    /// Starts a new session for the player, and returns its token. The game's previous token can no longer save, because a late save would
    /// change the record that this login returns.
    /// </summary>
    public static string Begin(Call call, int uid)
    {
        string token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        call.Data.Execute("insert into session values (@0, @1, @2)", Hash(token), uid, call.Now);
        call.Data.Execute("delete from session where token in (select token from session where used < @0 order by used limit @1)",
            call.Now - Lifetime, Portion);
        if (call.Token != null) call.Data.Execute("delete from reader where uid = @0 and token = @1", uid, Hash(call.Token));
        call.Data.Execute("insert into reader values (@0, @1)", uid, Hash(token));
        return token;
    }

    /// <summary>
    /// The uid of the player whom a token belongs to. 0 for an unknown token, and for a player whom a damaged file has lost: the next login
    /// brings the player back.
    /// </summary>
    public static int Find(Call call, string? token)
    {
        if (token == null
            || call.Data.Read("select uid, used from session join player using (uid) where token = @0", row => (Uid: row.GetInt32(0), Used: row.GetInt64(1)),
                Hash(token)) is not [var session])
            return 0;
        if (session.Used < call.Now - Day) call.Data.Execute("update session set used = @1 where token = @0", Hash(token), call.Now);
        return session.Uid;
    }

    /// <summary>
    /// Whether the game that asks has the player's latest record. It doesn't if another device has saved since the login.
    /// </summary>
    public static bool KnowsRecord(Call call) =>
        call.Data.Read("select token = @1 from reader where uid = @0", row => row.GetBoolean(0), call.Player, Hash(call.Token!))
            is var readers && (readers.Count == 0 || readers.Contains(true));

    /// <summary>Makes all other games of the player log in again before they can save. Called when a game has changed the record.</summary>
    public static void OutdateOthers(Call call) => call.Data.Execute("delete from reader where uid = @0 and token != @1", call.Player, Hash(call.Token!));

    /// <summary>
    /// Makes every game of the player log in again before it can save. Called when parts of the record are lost: a game that is open doesn't
    /// know that, and would never send them.
    /// </summary>
    public static void OutdateAll(Call call, int uid)
    {
        call.Data.Execute("delete from reader where uid = @0", uid);
        // Without any entry, every game could save.
        call.Data.Execute("insert into reader values (@0, x'')", uid);
    }

    internal static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
