using Velmorra.Engine.Storage;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>
/// Guests who have never saved anything. Each new guest makes the server delete a few old ones. Their uids stay free, so a device that
/// returns gets its old uid again.
/// </summary>
static class Visitors
{
    /// <summary>
    /// A player's first save removes the entry here. Guests from files of earlier servers have no entry, so they are never deleted.
    /// </summary>
    public const string Table = """
        create table if not exists visitor (uid integer primary key references player, seen integer not null);
        create index if not exists visitor_seen on visitor (seen);
        create trigger if not exists visitor_stays after update of record on player begin delete from visitor where uid = new.uid; end;
        """;

    /// <summary>Seconds after the last login until a guest without a save can be deleted.</summary>
    const int Patience = 60 * 60;

    const int Portion = 20;

    /// <summary>
    /// The tables that every login writes to. A visitor who is in no other table is deleted from these, in this order. The table of the
    /// players themselves comes last, because other tables refer to it.
    /// </summary>
    static readonly string[] ownTables = ["profile", "device", "session", "reader", "seen_early", "visitor", "player"];

    public static void Add(Call call, int uid)
    {
        Forget(call);
        call.Data.Execute("insert or replace into visitor values (@0, @1)", uid, call.Now);
    }

    public static void See(Call call, int uid) => call.Data.Execute("update visitor set seen = @1 where uid = @0", uid, call.Now);

    /// <summary>
    /// Deletes some old visitors. Keeps visitors who have anything else on the server, such as an account, a team or a prize.
    /// </summary>
    static void Forget(Call call)
    {
        const string among = "uid in (select value from json_each(@0))";
        var gone = call.Data.Read("delete from visitor where uid in (select uid from visitor where seen < @0 order by seen limit @1) returning uid",
            static row => row.GetInt32(0), call.Now - Patience, Portion);
        if (gone.Count == 0) return;
        foreach (string table in PlayerFile.AllTables(call).Except(ownTables))
            gone = [.. gone.Except(call.Data.Read($"select uid from {table} where {among}", static row => row.GetInt32(0), Json.Write(gone)))];
        foreach (string table in ownTables) call.Data.Execute($"delete from {table} where {among}", Json.Write(gone));
    }
}
