using Community.Guild.Data;
using Velmorra.Server.Players;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>Lets bots join teams, and lets bots that lead a team accept players.</summary>
sealed class Newcomers(Roster roster)
{
    /// <summary>Bots stop joining a team that a player has founded when it has this many members.</summary>
    const int Company = 8;

    /// <summary>Seconds until a bot that leads a team answers a request to join.</summary>
    const int Answered = 3 * 60;

    /// <summary>After this many refusals, no more bots ask to join a closed team.</summary>
    const int MostRefusals = 3;

    /// <summary>Answers a player's requests to join teams that are led by bots. The player gets in while there is room.</summary>
    public void LetIn(Call call, int player) => LetIn(call, "p.uid", player);

    public void LetInto(Call call, int team) => LetIn(call, "p.team", team);

    void LetIn(Call call, string column, int value)
    {
        var asked = call.Data.Read($"""
            select p.uid, p.team, p.since from team_player p join team_player l on l.team = p.team and l.status = 2 and l.role = 9 and l.uid < @0
            where {column} = @2 and p.status = 1 and p.since <= @1 order by p.since
            """, row => (Uid: row.GetInt32(0), Team: row.GetInt32(1), Since: row.GetInt64(2)), PlayerFile.FirstUid, call.Now - Answered, value);
        foreach (var (uid, team, since) in asked)
            if (TeamPlayer.TeamOf(call, uid) == 0 && !Team.Get(call, team).IsFull) Comings.Join(call, roster.Get(call, uid), team, since + Answered);
    }

    /// <summary>Lets a bot join a team, or ask to join if the team is closed. False if no bot does.</summary>
    public bool Come(Call call, int team, long at)
    {
        var home = Team.Get(call, team);
        bool isClosed = home.Type == GuildTypeEnum.Type_Private;
        // Requests to join count only while the team is closed. Without this, old requests would keep others out after the team was opened.
        if (home.Count + (isClosed ? Count(call, team, GuildJoinStatus.REQUEST) : 0) >= Company
            || isClosed && Count(call, team, GuildJoinStatus.REJECT) >= MostRefusals)
            return false;
        if (FindMate(call, home) is not { } mate) return false;
        if (isClosed)
        {
            Comings.Ask(call, mate, team, at);
            TeamLife.PlanToWithdraw(call, mate.Uid, team, at);
        }
        else Comings.Join(call, mate, team, at);
        return true;
    }

    public void Withdraw(Call call, int uid, int team, long at) => Comings.Withdraw(call, roster.Get(call, uid), team, at);

    static int Count(Call call, int team, GuildJoinStatus status) =>
        call.Data.Read("select count(*) from team_player where team = @0 and status = @1 and uid < @2",
            row => row.GetInt32(0), team, (int)status, PlayerFile.FirstUid)[0];

    /// <summary>
    /// Chooses a bot that has no team, has the level for this team and never had anything to do with it. Null if there is none.
    /// </summary>
    Member? FindMate(Call call, Team team)
    {
        var taken = call.Data.Read("select uid from team_player where uid < @0 and (status = 2 or team = @1)",
            row => row.GetInt32(0), PlayerFile.FirstUid, team.Id).ToHashSet();
        var levels = roster.Levels(call);
        int lowest = Math.Max(team.MinimumLevel, roster.LevelForTeams);
        var free = Rivals.Others.Where(rival => !taken.Contains(rival.Uid) && levels.Of(rival, null) >= lowest).ToList();
        return free.Count == 0 ? null : roster.Get(call, free[Chance.Draw(call, 0, free.Count)].Uid);
    }
}
