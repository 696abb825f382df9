using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>People by their level, then by this week's tiaras, then by how long they have been here. No more of them are read than somebody wants to see.</summary>
sealed class RankedPeople
{
    /// <summary>Left alone, SQLite sorts all of them each time.</summary>
    const string ByRank = "from profile indexed by profile_by_level";
    const string Upwards = "order by ranked_level, tiara, joined desc, uid desc", Downwards = "order by ranked_level desc, tiara desc, joined, uid";

    /// <summary>The nearest first. Each is one stretch of the index.</summary>
    static readonly string[] above = ["ranked_level = @1 and tiara = @2 and (joined, uid) < (@3, @0)", "ranked_level = @1 and tiara > @2", "ranked_level > @1"];
    static readonly string[] below = ["ranked_level = @1 and tiara = @2 and (joined, uid) > (@3, @0)", "ranked_level = @1 and tiara < @2", "ranked_level < @1"];

    readonly Call call;
    readonly int league;
    readonly (int Level, int Tiara, long Joined) own;

    public RankedPeople(Call call)
    {
        (this.call, league) = (call, Calendar.League.At(call.Now).Number);
        own = Read("select ranked_level, tiara, joined from profile where uid = @0", row => (row.GetInt32(0), row.GetInt32(1), row.GetInt64(2)))[0];
    }

    /// <summary>Above the player who asks.</summary>
    public int CountAbove => above.Sum(stretch => Read($"select count(*) {ByRank} where {stretch}", row => row.GetInt32(0))[0]);

    public int CountUpTo(int most) => Read("select count(*) from (select 1 from profile limit @4)", row => row.GetInt32(0), most)[0];

    public List<RankInfo> First(int count) => Rows($"{ByRank} {Downwards}", count);

    /// <summary>The player who asks, with so many on either side.</summary>
    public (List<RankInfo> Above, RankInfo Own, List<RankInfo> Below) Around(int count) =>
        (Nearest(above, Upwards, count), Rows("from profile where uid = @0", 1)[0], Nearest(below, Downwards, count));

    List<RankInfo> Nearest(string[] stretches, string order, int count)
    {
        var rows = new List<RankInfo>();
        foreach (string stretch in stretches)
            if (rows.Count < count) rows.AddRange(Rows($"{ByRank} where {stretch} {order}", count - rows.Count));
        return rows;
    }

    List<RankInfo> Rows(string from, int count) => Read($"select uid, has_pass, name, ranked_level - 1, tiara {from} limit @4",
        row => new RankInfo(row.GetInt32(0), row.GetInt32(1) == 1, Entry(row), row.GetString(2), 0, row.GetInt32(3), 0, "", 0, 0, 0), count);

    /// <summary>Null for who isn't in the league.</summary>
    ResponsePacket_GetLeagueInfo.UserLeague? Entry(SqliteDataReader row) =>
        row.GetInt32(4) is >= 0 and var tiara ? new() { league_id = league, uid = row.GetInt32(0), nickname = row.GetString(2), tiara = tiara } : null;

    List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, int count = 0) => call.Data.Read(sql, row, call.Player, own.Level, own.Tiara, own.Joined, count);
}
