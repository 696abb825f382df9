using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Rankings;

/// <summary>Ranks all players by their level, and all teams by their members' levels.</summary>
sealed class RankingService(ShippedTables tables) : Service
{
    const int TeamSize = 50;

    public override string Tables => Place.Table;

    public override void AddTo(Routes routes)
    {
        routes.Add<ReqBase>("game/getGlobalRankingInfo", (_, call) =>
        {
            List<RankInfo> ranking = [.. People(call).Concat(RivalRows(call)).OrderByDescending(static row => row.score).ThenByDescending(static row => row.league_info?.tiara ?? -1).Ranked()];
            return new ResponPacket_GlobalRank { globalRankingInfo = new() { my_ranking = ranking.Find(row => row.uid == call.Player)!.rank, ranking_list = ranking } };
        });
        routes.Add<RequestPacket_GuildGlobalRank>("guild/getGuildGlobalRankingInfo",
            (_, call) => new ResponPacket_GuildRank { globalRankingInfo = new() { ranking_list = [.. TeamRows(call).OrderByDescending(static row => row.score).Ranked()] } });
    }

    static List<RankInfo> People(Call call)
    {
        int league = Calendar.League.At(call.Now).Number;
        return call.Data.Read("""
            select uid, record ->> 'is_season_pass', record ->> 'nickname', (record ->> 'gid') - 1, group_id, score, level
            from player left join (select uid, group_id, score, level from contest_place join contest_group g on g.id = group_id where contest = @0 and week = @1) using (uid)
            order by created
            """,
            row => new RankInfo(row.GetInt32(0), row.GetInt32(1) == 1, row.IsDBNull(4) ? null : Player(row), row.GetString(2), 0, row.GetInt32(3), 0, "", 0, 0, 0),
            (int)RankingEvent.League, league);

        ResponsePacket_GetLeagueInfo.UserLeague Player(SqliteDataReader row) =>
            new() { league_id = league, group_id = row.GetInt32(4), uid = row.GetInt32(0), nickname = row.GetString(2), tiara = row.GetInt32(5), level = row.GetInt32(6) };
    }

    /// <summary>Those who have finished everything play the league.</summary>
    List<RankInfo> RivalRows(Call call)
    {
        int last = tables.LastLevel;
        var week = Calendar.League.At(call.Now);
        var rows = Rivals.All.Select(rival => rival.Row(Rivals.Level(rival, last, call.Now) - 1)).ToList();
        foreach (var (row, tiara) in rows.Where(row => row.score == last).Zip(Rivals.Scores(week.Number, call.Now - week.Begin)))
            row.league_info = new() { league_id = week.Number, uid = row.uid, nickname = row.nickname, tiara = tiara, level = tiara + 1 };
        return rows;
    }

    IEnumerable<RankInfo> TeamRows(Call call)
    {
        int last = tables.LastLevel;
        return Rivals.All.GroupBy(static rival => rival.Team).Select(team =>
            new RankInfo(0, false, null, null, 0, team.Sum(rival => Rivals.Level(rival, last, call.Now)), team.Key.Logo, team.Key.Name, team.Key.Id, team.Count(), TeamSize));
    }
}
