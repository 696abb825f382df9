/*
 * Answers the game's league requests and adds league data to logins, on top of the ranking and
 * prize rules in Contest. Asking for the league's info gives the player a place for the week, and
 * won rounds add tiaras to it. After the week's end, the final ranking can be read and the prize
 * claimed. Requests find the stored place by week number, which the game gets as the league's id.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Rankings;

/// <summary>The league, a weekly contest for players who have finished all levels. It ranks them by the tiaras that they win.</summary>
sealed class LeagueService(ShippedTables tables, LeagueSeason season) : Contest(RankingEvent.League, Calendar.League, tables)
{
    public override void AddTo(Routes routes)
    {
        routes.Add<ReqBase>("league/getLeagueInfo", GetInfo);
        routes.Add<ReqBase>("league/getLeagueRankingInfo", GetRanking);
        routes.Add<RequestPacket_LeagueRewardUsers>("league/getRewardUserList",
            (packet, call) => new ResponsePacket_GetLeagueRewardUserList { ranking_list = FinalRanking(call, packet.league_id) });
        // Without a place in that week, this replies 0, while getRewardUserList refuses.
        routes.Add<RequestPacket_LeagueRewardUsers>("league/setRankingReward",
            (packet, call) => new ResponseRacket_SetLeagueRankingReward { is_reward = Claim(call, packet.league_id) });
    }

    public override void Greet(ResponsePacket_Login reply, Call call)
    {
        var state = reply.current_user_league = new();
        if (Find(call, ThisWeek(call).Number) is { } place)
        {
            reply.is_league_enter = true;
            state.user_league = Entry(call, place);
            state.my_ranking = state.user_league.rank;
        }
        // A claim stores 0 or 1, so even a week without a prize drops out here and the next oldest
        // one follows at a later login.
        if (Unclaimed(call) is { } ended) state.not_reward_ranking_list = ended.Ranking.ConvertAll(row => FinalRow(ended.Place, row));
    }

    /// <summary>
    /// Adds the tiaras of a won round. The round counts for the league in which it began, even after the league's end, until the player has
    /// claimed the prize.
    /// </summary>
    public override void LevelEnds(RequestPacket_GameEnd packet, bool isFirstWin, ResponsePacket_GameEnd reply, Call call)
    {
        if (!isFirstWin || packet is not RequestPacket_LeagueGameEnd won || Find(call, won.league_id) is not { Reward: null } place) return;
        // Max keeps the level from falling when an earlier round is reported: at level 8, a win
        // with gid 3 leaves 8, and gid 8 makes it 9. Earn stores the level together with the
        // score.
        Tiaras.Show(call, Earn(call, place with { Level = Math.Max(place.Level, won.gid + 1) }, won.current_tiara));
    }

    /// <summary>Returns this week's league. A player who asks for it takes part from then on.</summary>
    object GetInfo(ReqBase packet, Call call)
    {
        var week = ThisWeek(call);
        var place = Find(call, week.Number) ?? Enter(call, week.Number);
        Tiaras.Show(call, place);
        var entry = Entry(call, place);
        return new ResponsePacket_GetLeagueInfo
        {
            league_info = new()
            {
                id = week.Number,
                max_level = LastLevel,
                league_max_user_count = GroupSize,
                random_seed = season.Seed(week),
                start_datetime = Text(week.Begin),
                end_datetime = Text(week.End),
            },
            user_league = entry,
            my_ranking = entry.rank,
        };
    }

    /// <summary>
    /// Only GetInfo makes a player join, so this refuses a player without a place.
    /// </summary>
    object GetRanking(ReqBase packet, Call call)
    {
        if (Find(call, ThisWeek(call).Number) is not { } place) throw new Refusal(Refusal.Unknown, "The player is in no league");
        var ranking = Rank(call, place);
        return new ResponsePacket_GetLeagueRank { league_ranking_info = new() { my_ranking = Own(call, ranking), ranking_list = ranking } };
    }

    ResponsePacket_GetLeagueInfo.UserLeague Entry(Call call, Place place)
    {
        // The place must be the calling player's own and already stored, because Rank reads the
        // group from the database. Otherwise no row matches.
        var own = Rank(call, place).Find(row => row.uid == call.Player)!;
        return new()
        {
            league_id = place.Week, group_id = place.Group, rank = own.rank, uid = own.uid, nickname = own.nickname,
            level = place.Level, tiara = place.Score,
        };
    }

    /// <summary>
    /// The quoted Z is a literal and does no conversion. It is right because Time returns UTC: 0
    /// becomes 1970-01-01T00:00:00Z.
    /// </summary>
    static string Text(long seconds) => LeagueSeason.Time(seconds).ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    static LeagueRewardAbleData.User FinalRow(Place place, RankInfo row) => new()
    {
        league_id = place.Week, group_id = place.Group, rank = row.rank, uid = row.uid, nickname = row.nickname, is_season_pass = row.is_season_pass ? 1 : 0,
        score = row.score, guild_logo = row.guild_logo, guild_name = row.guild_name, guild_id = row.guild_id,
    };
}
