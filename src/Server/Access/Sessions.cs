using System.Security.Cryptography;
using System.Text;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>Who a token belongs to. The file holds hashes only, so whoever reads it can't play as somebody else.</summary>
static class Sessions
{
    const int Day = 24 * 60 * 60;

    /// <summary>After which nobody needs an unused one: a game that was left open for longer logs in again. Each new one takes some of them with it.</summary>
    const int Lifetime = 90 * Day, Portion = 20;

    /// <summary>Those that an earlier server gave count as used when this one first starts.</summary>
    public static string Table => $"""
        create table if not exists session (token blob primary key, uid integer not null, used integer not null default {DateTimeOffset.UtcNow.ToUnixTimeSeconds()}) without rowid;
        create index if not exists session_used on session (used);
        create index if not exists session_of on session (uid);
        create table if not exists reader (uid integer not null, token blob not null, primary key (uid, token)) without rowid;
        """;

    /// <summary>A game that logs in again goes on with the new session only: a save of the old one may still be on its way.</summary>
    public static string Begin(Call call, int uid)
    {
        string token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        call.Data.Execute("insert into session values (@0, @1, @2)", Hash(token), uid, call.Now);
        call.Data.Execute("delete from session where token in (select token from session where used < @0 order by used limit @1)", call.Now - Lifetime, Portion);
        if (call.Token != null) call.Data.Execute("delete from reader where uid = @0 and token = @1", uid, Hash(call.Token));
        call.Data.Execute("insert into reader values (@0, @1)", uid, Hash(token));
        return token;
    }

    /// <summary>0 for nobody.</summary>
    public static int Find(Call call, string? token)
    {
        if (token == null || call.Data.Read("select uid, used from session where token = @0", row => (Uid: row.GetInt32(0), Used: row.GetInt64(1)), Hash(token)) is not [var session]) return 0;
        if (session.Used < call.Now - Day) call.Data.Execute("update session set used = @1 where token = @0", Hash(token), call.Now);
        return session.Uid;
    }

    /// <summary>Whether the caller has the player's record as it is now: nobody else has saved since the login.</summary>
    public static bool KnowsRecord(Call call) =>
        call.Data.Read("select token = @1 from reader where uid = @0", row => row.GetBoolean(0), call.Player, Hash(call.Token!)) is var readers && (readers.Count == 0 || readers.Contains(true));

    /// <summary>The caller has changed the record: all others have to log in again before they can.</summary>
    public static void KnowsAlone(Call call) => call.Data.Execute("delete from reader where uid = @0 and token != @1", call.Player, Hash(call.Token!));

    internal static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
