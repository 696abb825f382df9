using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>
/// What a bot does in a team. The numbers are stored. The names are also part of the names of the bots' texts, like "Mate_Greet_1".
/// </summary>
enum Deed { Come, Talk, Greet, Ask, Help, Give, Reply, Count, Arrive, Welcome, Thank, Reassure, Cheer, Gladly, Bye, Hear, Withdraw }

/// <summary>Something that a bot is going to do in a team.</summary>
/// <param name="At">Unix seconds.</param>
/// <param name="About">What the plan is about: a request for lives, a player, or the next line of a conversation. 0 for nothing.</param>
sealed record Plan(int Team, Deed Deed, long At, long About)
{
    public const string Table = """
        create table if not exists plan (id integer primary key, team integer not null references team, deed integer not null, at integer not null, about integer not null);
        create index if not exists plan_in on plan (team, at);
        create index if not exists plan_for on plan (deed, at);
        """;

    public static void Add(Call call, int team, Deed deed, long at, long about = 0) =>
        call.Data.Execute("insert into plan (team, deed, at, about) values (@0, @1, @2, @3)", team, (int)deed, at, about);

    public static void Drop(Call call, int team, long about, Deed one, Deed other) =>
        call.Data.Execute("delete from plan where team = @0 and about = @1 and deed in (@2, @3)", team, about, (int)one, (int)other);

    /// <summary>Returns and deletes the team's first plan that is due. Null if no plan is due.</summary>
    public static Plan? Take(Call call, int team) => Take(call, "team = @1", team);

    /// <summary>Returns and deletes the first due plan of one kind, from any team. Null if no plan is due.</summary>
    public static Plan? Take(Call call, Deed deed) => Take(call, "deed = @1", (int)deed);

    /// <summary>
    /// Returns and deletes the team's first due plan for a bot to join, or to withdraw a request to join. Null if no such plan is due.
    /// </summary>
    public static Plan? TakeComing(Call call, int team) => Take(call, $"team = @1 and deed in ({(int)Deed.Come}, {(int)Deed.Withdraw})", team);

    public static bool IsDue(Call call, int team) =>
        call.Data.Read("select 1 from plan where team = @0 and at <= @1 limit 1", static _ => 1, team, call.Now).Count > 0;

    public static void BeDoneBy(Call call, Deed deed, long latest) =>
        call.Data.Execute("update plan set at = @1 where deed = @0 and at > @1", (int)deed, latest);

    static Plan? Take(Call call, string condition, int value) =>
        call.Data.Read($"delete from plan where id = (select id from plan where at <= @0 and {condition} order by at, id limit 1) returning team, deed, at, about",
            row => new Plan(row.GetInt32(0), (Deed)row.GetInt32(1), row.GetInt64(2), row.GetInt64(3)), call.Now, value).SingleOrDefault();
}
