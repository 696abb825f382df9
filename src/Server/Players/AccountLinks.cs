using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>Accounts of other services, each with the player that it brings along to any device. The same id means somebody else at each of them.</summary>
static class AccountLinks
{
    /// <summary>Earlier files had one kind only.</summary>
    public const string Table = $"""
        create table if not exists account (id text primary key, uid integer not null references player) without rowid;
        create table if not exists linked_account (platform text not null, id text not null, uid integer not null references player, primary key (platform, id)) without rowid;
        create index if not exists linked_account_of on linked_account (uid);
        insert or ignore into linked_account select '{LoginAccount.Facebook}', id, uid from account;
        delete from account;
        """;

    /// <summary>
    /// Nothing proves an account's id. So only this machine is believed, and the device that has saved the account's game last. Where the
    /// server has lost that game, whoever remembers its number may bring it back: nobody else has either.
    /// </summary>
    public static bool IsTrusted(RequestPacket_Login packet, Call call) => IsOne(packet.auth_platform, packet.auth_id)
        && (call.IsLocal || (Find(packet, call) is { } player ? player.WasSavedBy(packet.device_id) : PlayerFile.CanReturn(call, packet.known_uid)));

    /// <summary>The server may have lost the account alone: the device that has saved its game last still knows whose that is.</summary>
    public static PlayerFile? Find(RequestPacket_Login packet, Call call) => Find(call, packet.auth_platform, packet.auth_id)
        ?? (PlayerFile.Find(call, packet.known_uid) is { } known && known.WasSavedBy(packet.device_id) ? known : null);

    /// <summary>
    /// Whom a new account joins: its player is playing with one of the other kind already, or both had one game before the server lost its file.
    /// Where that player has one of this kind too, it is somebody else who comes.
    /// </summary>
    /// <param name="packet">Of somebody whom <see cref="IsTrusted"/> believes.</param>
    /// <param name="call">The login.</param>
    public static PlayerFile? FindShared(RequestPacket_Login packet, Call call) =>
        Find(call, packet.joined_platform, packet.joined_id) is { } joined && (call.IsLocal || joined.WasSavedBy(packet.device_id)) && !Has(call, joined.Record.uid, packet.auth_platform) ? joined
        : Has(call, packet.known_uid) ? PlayerFile.Find(call, packet.known_uid) : null;

    /// <summary>Whether the player has an account, of this kind or of any.</summary>
    public static bool Has(Call call, int uid, string? platform = null) =>
        call.Data.Read("select 1 from linked_account where uid = @0 and platform = ifnull(@1, platform) limit 1", _ => 1, uid, platform).Count > 0;

    /// <summary>Unless it is somebody's already.</summary>
    public static void Add(Call call, string platform, string id, int uid)
    {
        if (IsOne(platform, id)) call.Data.Execute("insert or ignore into linked_account values (@0, @1, @2)", platform, id, uid);
    }

    static bool IsOne(string platform, string id) => platform is LoginAccount.Facebook or LoginAccount.Apple && !string.IsNullOrEmpty(id);

    static PlayerFile? Find(Call call, string platform, string id) =>
        call.Data.Read("select uid from linked_account where platform = @0 and id = @1", row => row.GetInt32(0), platform, id) is [var uid] ? PlayerFile.Get(call, uid) : null;
}
