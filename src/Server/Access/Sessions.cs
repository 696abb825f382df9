using System.Security.Cryptography;
using System.Text;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>Who a token belongs to. The file holds hashes only, so whoever reads it can't play as somebody else.</summary>
static class Sessions
{
    public const string Table = """
        create table if not exists session (token blob primary key, uid integer not null) without rowid;
        create table if not exists reader (uid integer not null, token blob not null, primary key (uid, token)) without rowid;
        """;

    /// <summary>A game that logs in again goes on with the new session only: a save of the old one may still be on its way.</summary>
    public static string Begin(Call call, int uid)
    {
        string token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        call.Data.Execute("insert into session values (@0, @1)", Hash(token), uid);
        if (call.Token != null) call.Data.Execute("delete from reader where uid = @0 and token = @1", uid, Hash(call.Token));
        call.Data.Execute("insert into reader values (@0, @1)", uid, Hash(token));
        return token;
    }

    /// <summary>0 for nobody.</summary>
    public static int Find(Call call, string? token) =>
        token != null && call.Data.Read("select uid from session where token = @0", row => row.GetInt32(0), Hash(token)) is [var uid] ? uid : 0;

    /// <summary>Whether the caller has the player's record as it is now: nobody else has saved since the login.</summary>
    public static bool KnowsRecord(Call call) =>
        call.Data.Read("select token = @1 from reader where uid = @0", row => row.GetBoolean(0), call.Player, Hash(call.Token!)) is var readers && (readers.Count == 0 || readers.Contains(true));

    /// <summary>The caller has changed the record: all others have to log in again before they can.</summary>
    public static void KnowsAlone(Call call) => call.Data.Execute("delete from reader where uid = @0 and token != @1", call.Player, Hash(call.Token!));

    internal static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
