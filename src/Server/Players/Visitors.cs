using Velmorra.Engine.Storage;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Players;

/// <summary>
/// Guests for whom nothing was ever saved. Each new one makes the server forget some old ones. Their uids stay free, so a
/// device that comes back gets its own again.
/// </summary>
static class Visitors
{
    /// <summary>
    /// A player's first save ends the entry here. Guests from files of earlier servers have none, and so are never forgotten.
    /// </summary>
    public const string Table = """
        create table if not exists visitor (uid integer primary key references player, seen integer not null);
        create index if not exists visitor_seen on visitor (seen);
        create trigger if not exists visitor_stays after update of record on player begin delete from visitor where uid = new.uid; end;
        """;

    /// <summary>Seconds after which a guest without a save can be forgotten.</summary>
    const int Patience = 60 * 60;

    const int Portion = 20;

    /// <summary>The tables in which every login leaves something. That of the players comes last, since others refer to it.</summary>
    static readonly string[] ownTables = ["profile", "device", "session", "reader", "seen_early", "visitor", "player"];

    public static void Add(Call call, int uid)
    {
        Forget(call);
        call.Data.Execute("insert or replace into visitor values (@0, @1)", uid, call.Now);
    }

    public static void See(Call call, int uid) => call.Data.Execute("update visitor set seen = @1 where uid = @0", uid, call.Now);

    /// <summary>
    /// Deletes some old visitors. Those of whom a service keeps anything else, as an account, a
    /// team or a prize, stay for good.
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
