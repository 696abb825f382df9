using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>
/// Stores which player an account at another service belongs to. With the account, the player can go on with the same progress
/// on any device. The same id may mean different people at different services.
/// </summary>
static class AccountLinks
{
    /// <summary>Files of earlier servers had accounts of one service only, which move to the new table.</summary>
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

    /// <summary>Whether the player has an account, of this kind or of any.</summary>
    public static bool Has(Call call, int uid, string? platform = null) =>
        call.Data.Read("select 1 from linked_account where uid = @0 and platform = ifnull(@1, platform) limit 1", _ => 1, uid, platform).Count > 0;

    /// <summary>Links an account to a player, unless it is somebody's already.</summary>
    public static void Add(Call call, string platform, string id, int uid)
    {
        if (IsAccount(platform, id)) call.Data.Execute("insert or ignore into linked_account values (@0, @1, @2)", platform, id, uid);
    }

    public static bool IsAccount(string platform, string id) => platform is LoginAccount.Facebook or LoginAccount.Apple && !string.IsNullOrEmpty(id);
}
