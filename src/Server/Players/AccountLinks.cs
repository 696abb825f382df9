using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>Accounts of a social network, each with the player that it brings along to any device.</summary>
static class AccountLinks
{
    public const string Table = "create table if not exists account (id text primary key, uid integer not null references player) without rowid;";

    /// <summary>Nothing proves an account's id, so only this machine is believed.</summary>
    public static bool IsTrusted(RequestPacket_Login packet, Call call) =>
        call.IsLocal && packet.auth_platform == "facebook" && !string.IsNullOrEmpty(packet.auth_id);

    public static PlayerFile? Find(Call call, string id) =>
        call.Data.Read("select uid from account where id = @0", row => row.GetInt32(0), id) is [var uid] ? PlayerFile.Get(call, uid) : null;

    public static void Add(Call call, string id, int uid) => call.Data.Execute("insert into account values (@0, @1)", id, uid);
}
