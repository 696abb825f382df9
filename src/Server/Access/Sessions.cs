using System.Security.Cryptography;
using System.Text;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>Who a token belongs to. The file holds hashes only, so whoever reads it can't play as somebody else.</summary>
static class Sessions
{
    public const string Table = "create table if not exists session (token blob primary key, uid integer not null) without rowid;";

    public static string Begin(Call call, int uid)
    {
        string token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        call.Data.Execute("insert into session values (@0, @1)", Hash(token), uid);
        return token;
    }

    /// <summary>0 for nobody.</summary>
    public static int Find(Call call, string? token) =>
        token != null && call.Data.Read("select uid from session where token = @0", row => row.GetInt32(0), Hash(token)) is [var uid] ? uid : 0;

    internal static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
