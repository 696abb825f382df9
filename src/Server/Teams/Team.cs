/*
 * Reads teams from the database into immutable records and writes them back. Reading goes through
 * Find, which puts a caller's joins, conditions and order after one fixed column list, and Read
 * turns each row into a Team. The member count isn't stored but counted by the query, so Count is
 * only as fresh as the record. To change a team, callers make a copy and call Store on it.
 */
using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>A team as it is stored.</summary>
/// <param name="Count">The current number of members.</param>
sealed record Team(int Id, string Name, int Logo, GuildTypeEnum Type, int MinimumLevel, string Comment, long Created, long Updated, int Count)
{
    public const int CoLeaders = 3;

    public const string Table = """
        create table if not exists team (id integer primary key autoincrement, name text not null, logo integer not null, type integer not null, minimum_level integer not null, comment text not null, created integer not null, updated integer not null, last_message integer not null default 0);
        """;

    /// <summary>
    /// Read takes these columns by position, so the two must change together. Callers' joins rely
    /// on the alias t. Only rows with status 2 count, so open requests don't fill a team.
    /// </summary>
    const string Columns = "select id, name, logo, type, minimum_level, comment, created, updated, (select count(*) from team_player p where p.team = t.id and p.status = 2) count from team t";

    public bool IsFull => Count >= TeamSize.Most;

    public static Team Get(Call call, int id) => Find(call, "where id = @0", id) is [var team] ? team : throw Refuse.NoSuchTeam;

    /// <param name="rest">The rest of the SQL query, after the columns and the table.</param>
    public static List<Team> Find(Call call, string rest, params ReadOnlySpan<object?> values) => call.Data.Read($"{Columns} {rest}", Read, values);

    public static int Found(Call call, string name, int logo, GuildTypeEnum type, int minimumLevel, string comment, long at) =>
        call.Data.Read("insert into team (name, logo, type, minimum_level, comment, created, updated) values (@0, @1, @2, @3, @4, @5, @5) returning id",
            row => row.GetInt32(0), name, logo, (int)type, minimumLevel, comment, at)[0];

    /// <summary>
    /// The name isn't written. This record keeps its old Updated, although the row gets the current
    /// time.
    /// </summary>
    public void Store(Call call) => call.Data.Execute("update team set logo = @1, type = @2, minimum_level = @3, comment = @4, updated = @5 where id = @0",
        Id, Logo, (int)Type, MinimumLevel, Comment, call.Now);

    public static void End(Call call, int id)
    {
        // The team's own row goes last, because rows in team_player refer to it.
        call.Data.Execute("delete from team_player where team = @0", id);
        call.Data.Execute("delete from plan where team = @0", id);
        call.Data.Execute("delete from chat_message where team = @0", id);
        call.Data.Execute("delete from team where id = @0", id);
    }

    static Team Read(SqliteDataReader row) => new(row.GetInt32(0), row.GetString(1), row.GetInt32(2), (GuildTypeEnum)row.GetInt32(3), row.GetInt32(4), row.GetString(5),
        row.GetInt64(6), row.GetInt64(7), row.GetInt32(8));
}
