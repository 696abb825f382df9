using Velmorra.Server.Players;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;
using Community.Guild.Data;
using Velmorra.Guild.Net;

namespace Velmorra.Server.Teams;

/// <summary>What the computer's players do in teams, so that nobody who plays alone is alone in a team.</summary>
sealed class TeamLife(Roster roster)
{
    /// <summary>A founded team grows to this.</summary>
    const int Company = 8;

    /// <summary>Seconds: between two who come, and until a leader has answered.</summary>
    const int ShortestWait = 2 * 60, LongestWait = 5 * 60, Answered = 3 * 60;

    /// <summary>Does what has fallen due in any team, each thing at its own time. Comes before every answer that depends on it.</summary>
    public void CatchUp(Call call)
    {
        Answer(call);
        foreach (int team in call.Data.Read("select id from team where next_mate <= @0", row => row.GetInt32(0), call.Now)) Grow(call, Team.Get(call, team));
    }

    /// <summary>Somebody comes in a few minutes, and then again and again.</summary>
    public static long AwaitMate(Call call, int team, long since)
    {
        long next = since + Chance.Draw(call, ShortestWait, LongestWait);
        call.Data.Execute("update team set next_mate = @1 where id = @0", team, next);
        return next;
    }

    /// <summary>Where one of the computer's players leads, whoever asks gets in while there is room.</summary>
    void Answer(Call call)
    {
        var asked = call.Data.Read("""
            select p.uid, p.team, p.since from team_player p join team_player l on l.team = p.team and l.status = 2 and l.role = 9 and l.uid < @0
            where p.status = 1 and p.since <= @1 order by p.since
            """, row => (Uid: row.GetInt32(0), Team: row.GetInt32(1), Since: row.GetInt64(2)), PlayerFile.FirstUid, call.Now - Answered);
        foreach (var (uid, team, since) in asked)
            if (TeamPlayer.TeamOf(call, uid) == 0 && !Team.Get(call, team).IsFull) Comings.Join(call, roster.Get(call, uid), team, since + Answered);
    }

    void Grow(Call call, Team team)
    {
        long next = NextMate(call, team.Id);
        for (int count = team.Count; count < Company && next <= call.Now && team.Type == GuildTypeEnum.Type_Public && FindMate(call, team) is { } mate; count++)
        {
            Comings.Join(call, mate, team.Id, next);
            next = AwaitMate(call, team.Id, next);
        }
        if (next <= call.Now) AwaitMate(call, team.Id, call.Now);
    }

    static long NextMate(Call call, int team) => call.Data.Read("select next_mate from team where id = @0", row => row.GetInt64(0), team)[0];

    /// <summary>Somebody without a team, whom this one hasn't sent away.</summary>
    Member? FindMate(Call call, Team team)
    {
        var taken = call.Data.Read("select uid from team_player where uid < @0 and (status = 2 or team = @1)", row => row.GetInt32(0), PlayerFile.FirstUid, team.Id).ToHashSet();
        int lowest = Math.Max(team.MinimumLevel, roster.LevelForTeams);
        var free = Rivals.Others.Where(rival => !taken.Contains(rival.Uid) && roster.Level(call, rival) >= lowest).ToList();
        return free.Count == 0 ? null : roster.Get(call, free[Chance.Draw(call, 0, free.Count)].Uid);
    }
}
