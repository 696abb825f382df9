using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Rankings;

/// <summary>Ranks all players by their level.</summary>
sealed class RankingService(ShippedTables tables, TeamLife life) : Service
{
    public override string Tables => Place.Table;

    public override void AddTo(Routes routes) => routes.Add<ReqBase>("game/getGlobalRankingInfo", (_, call) =>
    {
        life.CatchUp(call);
        List<RankInfo> ranking = [.. People(call).Concat(RivalRows(call)).OrderByDescending(static row => row.score).ThenByDescending(static row => row.league_info?.tiara ?? -1).Ranked()];
        return new ResponPacket_GlobalRank { globalRankingInfo = new() { my_ranking = ranking.Find(row => row.uid == call.Player)!.rank, ranking_list = ranking.WithTeams(call) } };
    });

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

    /// <summary>With those who are known from teams only.</summary>
    List<RankInfo> RivalRows(Call call)
    {
        int last = tables.LastLevel, league = Calendar.League.At(call.Now).Number;
        var tiaras = Tiaras.OfRivals(call, last);
        var levels = new RivalLevels(call, last);
        var met = call.Data.Read("select uid from team_player where status = 2 and uid > @0 and uid < @1", row => Rivals.Find(row.GetInt32(0))!, Rivals.All.Count, PlayerFile.FirstUid);
        return [.. Rivals.All.Concat(met).Select(rival =>
        {
            var row = rival.Row(levels.Of(rival) - 1);
            if (tiaras.TryGetValue(rival.Uid, out int tiara)) row.league_info = new() { league_id = league, uid = rival.Uid, nickname = rival.Name, tiara = tiara, level = tiara + 1 };
            return row;
        })];
    }
}
