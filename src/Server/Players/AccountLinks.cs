using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>
/// Stores which player belongs to an account at another service. With the account, the player can continue on any device. The same id may
/// mean different people at different services.
/// </summary>
static class AccountLinks
{
    /// <summary>
    /// Files of earlier servers have accounts of only one service, in an old table. These accounts move to the new table.
    /// </summary>
    public const string Table = $"""
        create table if not exists account (id text primary key, uid integer not null references player) without rowid;
        create table if not exists linked_account (platform text not null, id text not null, uid integer not null references player, primary key (platform, id)) without rowid;
        create index if not exists linked_account_of on linked_account (uid);
        insert or ignore into linked_account select '{LoginAccount.Facebook}', id, uid from account;
        delete from account;
        """;

    public static PlayerFile? Find(Call call, string platform, string id) =>
        call.Data.Read("select uid from linked_account where platform = @0 and id = @1", row => row.GetInt32(0), platform, id) is [var uid]
            ? PlayerFile.Get(call, uid) : null;

    /// <summary>Whether the player has an account of this platform, or any account if no platform is given.</summary>
    public static bool Has(Call call, int uid, string? platform = null) =>
        call.Data.Read("select 1 from linked_account where uid = @0 and platform = ifnull(@1, platform) limit 1", _ => 1, uid, platform).Count > 0;

    /// <summary>Links an account to a player, unless the account already belongs to somebody.</summary>
    public static void Add(Call call, string platform, string id, int uid)
    {
        if (IsAccount(platform, id)) call.Data.Execute("insert or ignore into linked_account values (@0, @1, @2)", platform, id, uid);
    }

    public static bool IsAccount(string platform, string id) => platform is LoginAccount.Facebook or LoginAccount.Apple && !string.IsNullOrEmpty(id);
}
