using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>A JSON web token that names a player, signed with a key that never leaves the server's file.</summary>
static class SignedName
{
    public const string Table = "create table if not exists signing (key blob not null);";

    const long Lifetime = 30 * 24 * 60 * 60;

    static readonly string header = Base64Url.EncodeToString("""{"alg":"HS256","typ":"JWT"}"""u8);

    public static string Write(Call call)
    {
        var claims = new JsonObject { ["uid"] = call.Player, ["exp"] = call.Now + Lifetime };
        string text = $"{header}.{Base64Url.EncodeToString(Encoding.UTF8.GetBytes(claims.ToJsonString()))}";
        return $"{text}.{Sign(call, text)}";
    }

    /// <summary>
    /// The uid of the player whom a token names. 0 if the token has expired or isn't signed by this server, or if the player was deleted.
    /// </summary>
    public static int Read(Call call, string? token)
    {
        if (token?.Split('.') is not [var head, var body, var signature] || head != header) return 0;
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(call, $"{head}.{body}")), Encoding.UTF8.GetBytes(signature))) return 0;
        var claims = JsonNode.Parse(Base64Url.DecodeFromChars(body))!;
        if ((long)claims["exp"]! <= call.Now) return 0;
        return call.Data.Read("select uid from player where uid = @0", row => row.GetInt32(0), (int)claims["uid"]!).SingleOrDefault();
    }

    static string Sign(Call call, string text) => Base64Url.EncodeToString(HMACSHA256.HashData(Key(call), Encoding.UTF8.GetBytes(text)));

    static byte[] Key(Call call)
    {
        if (call.Data.Read("select key from signing", row => (byte[])row[0]) is [var key]) return key;
        byte[] made = RandomNumberGenerator.GetBytes(32);
        call.Data.Execute("insert into signing values (@0)", made);
        return made;
    }
}
