using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>A player's place in one week of a contest.</summary>
/// <param name="Opened">Since when the bots in the group have played, in Unix seconds.</param>
/// <param name="Level">The next level to play in the league.</param>
/// <param name="FirstGame">The number of the won attempt with which the player joined the contest. 0 in the league.</param>
/// <param name="Reward">The reply to the player's claim: 1 for a prize, 0 for none. Null before the claim.</param>
sealed record Place(int Group, int Week, long Opened, int Score, int Level, int FirstGame, int? Reward)
{
    public const string Table = """
        create table if not exists contest_group (id integer primary key autoincrement, contest integer not null, week integer not null, opened integer not null);
        create table if not exists contest_place (id integer primary key, group_id integer not null references contest_group, uid integer not null, score integer not null default 0, level integer not null default 1, first_game integer not null, reward integer, unique (uid, group_id));
        create index if not exists contest_place_in on contest_place (group_id);
        create index if not exists contest_place_open on contest_place (uid) where reward is null;
        create index if not exists contest_group_of on contest_group (contest, week);
        """;

    /// <summary>
    /// How many weeks of a contest are kept (a year), and how many old groups each new group deletes at most. Only weeks in which somebody
    /// played count, so a wrong clock deletes nothing.
    /// </summary>
    const int Kept = 52, Portion = 5;

    /// <summary>
    /// SQL for a player's places in a contest. It reads the player's places before the groups, because a week has many groups. Each query
    /// adds a condition that an index can find, because a player gets hundreds of places over the years.
    /// </summary>
    const string Find = "select g.id, week, opened, score, level, first_game, reward from contest_place cross join contest_group g on g.id = group_id where uid = @0 and contest = @1";

    public static Place? Of(Call call, RankingEvent contest, int week) => call.Data.Read($"""
        {Find} and week = @2 and group_id >= (select min(id) from contest_group where contest = @1 and week = @2)
        """, Read, call.Player, (int)contest, week).SingleOrDefault();

    /// <summary>The player's oldest place for which no prize was claimed yet, from before the given week.</summary>
    public static Place? OldestUnclaimed(Call call, RankingEvent contest, int before) =>
        call.Data.Read($"{Find} and week < @2 and reward is null order by week limit 1", Read, call.Player, (int)contest, before).SingleOrDefault();

    /// <summary>
    /// Gives the player a place in the week's newest group, so that friends who join together meet. When that group is full of people, a
    /// new group opens.
    /// </summary>
    /// <param name="opened">Since when the bots of a new group have played, in Unix seconds.</param>
    public static void Take(Call call, RankingEvent contest, int week, int groupSize, long opened, int firstGame)
    {
        var newest = call.Data.Read("select id from contest_group where contest = @0 and week = @1 order by id desc limit 1",
            row => row.GetInt32(0), (int)contest, week);
        bool hasRoom = newest is [var id]
            && call.Data.Read("select count(*) from contest_place where group_id = @0", row => row.GetInt32(0), id)[0] < groupSize;
        int group = hasRoom ? newest[0] : Open(call, contest, week, opened);
        call.Data.Execute("insert into contest_place (group_id, uid, first_game) values (@0, @1, @2)", group, call.Player, firstGame);
    }

    static int Open(Call call, RankingEvent contest, int week, long opened)
    {
        int made = call.Data.Read("insert into contest_group (contest, week, opened) values (@0, @1, @2) returning id",
            row => row.GetInt32(0), (int)contest, week, opened)[0];
        var past = call.Data.Read("""
            select id from contest_group
            where contest = @0 and week < @1
            and week <= (select distinct week from contest_group where contest = @0 order by week desc limit 1 offset @2)
            limit @3
            """, row => row.GetInt32(0), (int)contest, week, Kept, Portion);
        // Whole groups are deleted, because a rank depends on all places in the group.
        foreach (int old in past)
        {
            call.Data.Execute("delete from contest_place where group_id = @0", old);
            call.Data.Execute("delete from contest_group where id = @0", old);
        }
        return made;
    }

    public void Store(Call call) =>
        call.Data.Execute("update contest_place set score = @2, level = @3, reward = @4 where group_id = @0 and uid = @1",
            Group, call.Player, Score, Level, Reward);

    static Place Read(SqliteDataReader row) =>
        new(row.GetInt32(0), row.GetInt32(1), row.GetInt64(2), row.GetInt32(3), row.GetInt32(4), row.GetInt32(5), row.IsDBNull(6) ? null : row.GetInt32(6));
}
