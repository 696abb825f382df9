using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>People by their level, then by this week's tiaras, then by how long they have been here. No more of them are read than somebody wants to see.</summary>
sealed class RankedPeople
{
    /// <summary>Left alone, SQLite sorts all of them each time.</summary>
    static readonly string people = From("profile"), byLevel = From("profile indexed by profile_by_level");

    const string Above = "level >= @3 and (level > @3 or tiara > @4 or tiara = @4 and (joined, uid) < (@5, @2))", Upwards = "level, tiara, joined desc, uid desc";
    const string Below = "level <= @3 and (level < @3 or tiara < @4 or tiara = @4 and (joined, uid) > (@5, @2))", Downwards = "level desc, tiara desc, joined, uid";

    readonly Call call;
    readonly int league;
    readonly (int Level, int Tiara, long Joined) own;

    public RankedPeople(Call call)
    {
        (this.call, league) = (call, Calendar.League.At(call.Now).Number);
        own = Read($"select level, tiara, joined {people} where uid = @2", row => (row.GetInt32(0), row.GetInt32(1), row.GetInt64(2)))[0];
    }

    public int Count => Read("select count(*) from profile", row => row.GetInt32(0))[0];

    /// <summary>Above the player who asks.</summary>
    public int CountAbove => Read("select count(*) from profile where level > @3", row => row.GetInt32(0))[0] + Read($"select count(*) {byLevel} where level = @3 and {Above}", row => row.GetInt32(0))[0];

    public List<RankInfo> First(int count) => Rows($"{byLevel} order by {Downwards} limit {count}");

    /// <summary>The player who asks, with so many on either side.</summary>
    public (List<RankInfo> Above, RankInfo Own, List<RankInfo> Below) Around(int count) =>
        (Rows($"{byLevel} where {Above} order by {Upwards} limit {count}"), Rows($"{people} where uid = @2")[0], Rows($"{byLevel} where {Below} order by {Downwards} limit {count}"));

    static string From(string profiles) => $"""
        from (select uid, name, has_pass, level, joined, group_id, next, coalesce(score, -1) tiara from {profiles} left join (
            select uid, group_id, score, level next from contest_place join contest_group g on g.id = group_id where contest = @0 and week = @1
        ) using (uid))
        """;

    List<RankInfo> Rows(string from) => Read($"select uid, has_pass, name, level - 1, group_id, tiara, next {from}",
        row => new RankInfo(row.GetInt32(0), row.GetInt32(1) == 1, row.IsDBNull(4) ? null : Player(row), row.GetString(2), 0, row.GetInt32(3), 0, "", 0, 0, 0));

    ResponsePacket_GetLeagueInfo.UserLeague Player(SqliteDataReader row) =>
        new() { league_id = league, group_id = row.GetInt32(4), uid = row.GetInt32(0), nickname = row.GetString(2), tiara = row.GetInt32(5), level = row.GetInt32(6) };

    List<T> Read<T>(string sql, Func<SqliteDataReader, T> row) => call.Data.Read(sql, row, (int)RankingEvent.League, league, call.Player, own.Level, own.Tiara, own.Joined);
}
