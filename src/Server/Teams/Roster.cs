using Community.Guild.Data;
using Velmorra.Server.Players;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Teams;

/// <summary>A member of a team, or a player who might become one.</summary>
/// <param name="Since">Since when the player has been in the team, in Unix seconds.</param>
/// <param name="Score">The player's level, as it counts in rankings.</param>
sealed record Member(int Uid, string Name, int Level, bool HasPass, int Team, GuildMemberType Role, int Helps, long Since, int Score)
{
    public bool IsPerson => Uid >= PlayerFile.FirstUid;
}

/// <summary>Finds players as members of teams, both people and bots.</summary>
sealed class Roster(ShippedTables tables)
{
    /// <summary>
    /// SQL columns in the order of a <see cref="Member"/>. The defaults are for players without a team, for bots, and for people whose
    /// records were lost in a damaged file. These people keep their place in a team until their game restores the record.
    /// </summary>
    const string Columns = """
        uid, coalesce(name, 'Player'), coalesce(level, 1), coalesce(has_pass, 0),
        coalesce(team, 0), coalesce(role, 0), coalesce(helps, 0), coalesce(since, 0), coalesce(ranked_level, 1)
        """;

    readonly Lazy<int> lastLevel = new(() => tables.LastLevel);
    readonly Lazy<int> levelForTeams = new(() => tables.Option("GUILD_CREATE_LEVEL", 21));

    /// <summary>The level from which players can found and join teams.</summary>
    public int LevelForTeams => levelForTeams.Value;

    public int LastLevel => lastLevel.Value;

    /// <summary>The members of a team, sorted by role, then by who has been there longest.</summary>
    public List<Member> In(Call call, int team) => Read(call, $"""
        select {Columns} from team_player left join profile using (uid)
        where team = @0 and status = 2 order by role desc, since, uid
        """, team);

    /// <summary>The score of each team, by the team's id. It is the sum of the members' scores.</summary>
    public Dictionary<int, int> Scores(Call call)
    {
        var scores = call.Data.Read("select team, sum(ranked_level) from team_player join profile using (uid) where status = 2 group by team",
            static row => KeyValuePair.Create(row.GetInt32(0), row.GetInt32(1))).ToDictionary();
        var rivals = call.Data.Read("select uid, team from team_player where status = 2 and uid < @0",
            static row => (Uid: row.GetInt32(0), Team: row.GetInt32(1)), PlayerFile.FirstUid);
        var levels = Levels(call);
        foreach (var (uid, team) in rivals) scores[team] = scores.GetValueOrDefault(team) + levels.Of(Rivals.Find(uid)!);
        return scores;
    }

    /// <summary>The data of a player as a member, even if the player has no team.</summary>
    public Member Get(Call call, int uid) => Read(call, $"""
        select {Columns} from (select @0 uid) left join profile using (uid)
        left join (select * from team_player where status = 2) using (uid)
        """, uid)[0];

    public RivalLevels Levels(Call call) => new(call, LastLevel);

    List<Member> Read(Call call, string sql, int value)
    {
        var levels = Levels(call);
        return call.Data.Read(sql, static row => new Member(Uid: row.GetInt32(0), Name: row.GetString(1), Level: row.GetInt32(2), HasPass: row.GetInt32(3) == 1,
            Team: row.GetInt32(4), Role: (GuildMemberType)row.GetInt32(5), Helps: row.GetInt32(6), Since: row.GetInt64(7), Score: row.GetInt32(8)), value)
            .ConvertAll(member => Complete(member, levels));
    }

    /// <summary>Adds the name, level and pass of a bot, because these aren't stored.</summary>
    static Member Complete(Member stored, RivalLevels levels)
    {
        if (Rivals.Find(stored.Uid) is not { } rival) return stored;
        int level = levels.Of(rival, stored.Team == 0 ? null : stored.Since);
        return stored with { Name = rival.Name, Level = level, HasPass = rival.HasPass, Score = level };
    }
}
