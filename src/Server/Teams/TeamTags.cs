/*
 * Writes the id, name and logo of each player's team into the rows of a ranking, with one query
 * for the whole list. It changes the given rows and returns the same list.
 */
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

static class TeamTags
{
    /// <summary>Adds each player's team to the rows of a ranking.</summary>
    public static List<RankInfo> WithTeams(this List<RankInfo> ranking, Call call)
    {
        string uids = Json.Write(ranking.ConvertAll(static row => row.uid));
        // The uids travel as one JSON array, so one parameter is enough for a ranking of any
        // length. ToDictionary relies on the unique index that allows one membership per player.
        var teams = call.Data.Read("select p.uid, t.id, t.name, t.logo from team_player p join team t on t.id = p.team where p.status = 2 and p.uid in (select value from json_each(@0))",
            row => (Uid: row.GetInt32(0), Id: row.GetInt32(1), Name: row.GetString(2), Logo: row.GetInt32(3)), uids).ToDictionary(static team => team.Uid);
        // Rows of players without a team stay as they are.
        foreach (var row in ranking)
            if (teams.TryGetValue(row.uid, out var team)) (row.guild_id, row.guild_name, row.guild_logo) = (team.Id, team.Name, team.Logo);
        return ranking;
    }
}
