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
    /// <summary>The number of the week whose tiaras the profiles show.</summary>
    int week;

    public override string Tables => Place.Table;

    public override void Begin(Call call)
    {
        week = 0;
        Follow(call);
    }

    public override void AddTo(Routes routes) => routes.Add<ReqBase>("game/getGlobalRankingInfo", (_, call) =>
    {
        life.CatchUp(call);
        Follow(call);
        var ranking = Rank(new(call), RivalRows(call));
        return new ResponPacket_GlobalRank
        {
            globalRankingInfo = new()
            {
                my_ranking = ranking.Find(row => row.uid == call.Player)!.rank,
                ranking_list = ranking.WithTeams(call),
                max_level = tables.LastLevel,
            },
        };
    });

    /// <summary>Updates the tiaras in the profiles when a new league has begun or the clock was set.</summary>
    void Follow(Call call)
    {
        if (Calendar.League.At(call.Now).Number is var now && now == week) return;
        Tiaras.ShowAll(call);
        call.Data.Then(() => week = now);
    }

    /// <summary>
    /// Ranks people and bots together. At equal levels and tiaras, people rank above bots. If the ranking is long, returns only the first
    /// rows and the rows around the player who asks.
    /// </summary>
    static List<RankInfo> Rank(RankedPeople people, List<RankInfo> rivals)
    {
        bool isWhole = people.CountUpTo(Ranks.Whole + 1) + rivals.Count <= Ranks.Whole;
        List<RankInfo> first = [.. Sort(people.First(isWhole ? Ranks.Whole : Ranks.Part), rivals).Take(isWhole ? Ranks.Whole : Ranks.Part).Ranked()];
        if (isWhole) return first;
        var (above, own, below) = people.Around(Ranks.Part / 2);
        var around = Sort([.. Enumerable.Reverse(above), own, .. below], rivals).ToList();
        int place = around.IndexOf(own), rank = people.CountAbove + 1 + around.Take(place).Count(static row => row.uid < PlayerFile.FirstUid);
        return [.. first, .. Ranks.Around(around, place).Ranked(rank - Math.Min(place, Ranks.Part / 2)).Where(static row => row.rank > Ranks.Part)];
    }

    static IEnumerable<RankInfo> Sort(List<RankInfo> people, List<RankInfo> rivals) =>
        people.Concat(rivals).OrderByDescending(static row => row.score).ThenByDescending(static row => row.league_info?.tiara ?? -1);

    /// <summary>The bots' rows in the ranking. These include bots that otherwise appear only in teams.</summary>
    List<RankInfo> RivalRows(Call call)
    {
        int league = Calendar.League.At(call.Now).Number;
        var levels = new RivalLevels(call, tables.LastLevel);
        var tiaras = Tiaras.OfRivals(call, levels);
        return [.. Rivals.All.Concat(levels.InTeams.Where(static uid => uid > Rivals.All.Count).Select(static uid => Rivals.Find(uid)!)).Select(rival =>
        {
            var row = rival.Row(levels.Of(rival) - 1);
            if (tiaras.TryGetValue(rival.Uid, out int tiara))
                row.league_info = new() { league_id = league, uid = rival.Uid, nickname = rival.Name, tiara = tiara, level = tiara + 1 };
            return row;
        })];
    }
}
