/*
 * Runs a contest that is counted in weeks, on top of the places, scores and claims of Contest.
 * LevelEnds drives it: a first win with cups enters the player if needed and adds the cups. Greet
 * and LevelEnds report the player's place, rank and times, while GetRanking sends the running
 * show's list. An ended show is announced by Greet, and has its own paths for the final list and
 * the claim.
 */
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Rankings;

/// <summary>The talent show. Everybody who wins a level takes part, and players are ranked by cups.</summary>
sealed class TalentShowService(ShippedTables tables) : Contest(RankingEvent.TalentShow, Calendar.TalentShow, tables)
{
    public override void AddTo(Routes routes)
    {
        routes.Add<RequestPacket_TalentShowRank>("game/getTalentRankingInfo", GetRanking);
        routes.Add<RequestPacket_TalentShowRewardUserList>("game/getTalentRewardUserList",
            (packet, call) => new ResponsePacket_TalentShowRewardUserList { ranking_list = FinalRanking(call, packet.show_id) });
        routes.Add<RequestPacket_TalentShowRewardUserList>("game/setTalentRankingReward",
            (packet, call) => new ResponsePacket_SetTalentShowRankingReward { is_reward = Claim(call, packet.show_id) });
    }

    public override void Greet(ResponsePacket_Login reply, Call call)
    {
        var week = ThisWeek(call);
        reply.open_talent_show = !week.IsOver(call.Now);
        var state = reply.current_user_talent_show = new();
        // A player who hasn't entered this show gets the empty state, because logging in creates
        // no place.
        if (reply.open_talent_show && Find(call, week.Number) is { } place)
        {
            (state.user_talent_show, state.my_ranking) = (Entry(call, week, place), RankOf(call, place));
            (state.start_timestamp, state.expire_timestamp, state.remain_time) = Times(call, week);
        }
        // Stands outside the block above, so an unclaimed show is announced even if the current
        // one is over or the player isn't in it.
        if (Unclaimed(call) is { } ended) state.not_reward_ranking_list = ended.Ranking.ConvertAll(row => FinalRow(ended.Place, row));
    }

    public override void LevelBegins(ResponsePacket_GameStart reply, Call call) => reply.open_talent_show = !ThisWeek(call).IsOver(call.Now);

    /// <summary>
    /// Adds the cups of a won level, and returns the player's place in the show. Every reply contains the place, because the game would
    /// forget it otherwise.
    /// </summary>
    public override void LevelEnds(RequestPacket_GameEnd packet, bool isFirstWin, ResponsePacket_GameEnd reply, Call call)
    {
        var week = ThisWeek(call);
        if (week.IsOver(call.Now)) return;
        var place = Find(call, week.Number);
        // Other wins add nothing, but a player who already has a place still gets it in the reply
        // below.
        if (isFirstWin && packet.current_cup > 0) place = Earn(call, place ?? Enter(call, week.Number, packet.game_id), packet.current_cup);
        if (place == null) return;
        var info = reply.user_talent_show_info;
        // Compares the game's id with the one in the place, so the answer doesn't depend on
        // whether Enter ran in this call.
        info.is_first = place.FirstGame == packet.game_id;
        (info.user_talent_show, info.my_ranking) = (Entry(call, week, place), RankOf(call, place));
        (info.start_timestamp, info.expire_timestamp, info.remain_time) = Times(call, week);
    }

    object GetRanking(RequestPacket_TalentShowRank packet, Call call)
    {
        var week = ThisWeek(call);
        // Only the current show is served here, and only to players who have entered it.
        if (Find(call, week.Number) is not { } place || packet.show_id != week.Number) throw new Refusal(Refusal.Unknown, "The player isn't in that show");
        var ranking = Rank(call, place);
        var (_, end, left) = Times(call, week);
        return new ResponsePacket_TalentShowRank
        {
            talentRankingInfo = new() { my_ranking = Own(call, ranking), ranking_list = ranking, expire_timestamp = end, remain_time = left },
        };
    }

    /// <summary>
    /// Left stops at 0: an end of 1000 and a clock at 1010 give 0, not -10.
    /// </summary>
    static (int Begin, int End, int Left) Times(Call call, Week week) => ((int)week.Begin, (int)week.End, (int)Math.Max(0, week.End - call.Now));

    static UserTalentShow Entry(Call call, Week week, Place place) =>
        new() { uid = call.Player, year = week.Name.Year, week_number = week.Name.Week, show_id = week.Number, group_id = place.Group, cup = place.Score };

    static TalentRewardAbleData.User FinalRow(Place place, RankInfo row)
    {
        // The year and week come from the place, because an ended show isn't the current week's.
        var (year, week) = Calendar.TalentShow.Numbered(place.Week).Name;
        return new()
        {
            year = year, week_number = week, show_id = place.Week, group_id = place.Group, nickname = row.nickname, is_season_pass = row.is_season_pass ? 1 : 0,
            rank = row.rank, uid = row.uid, score = row.score, guild_logo = row.guild_logo, guild_name = row.guild_name, guild_id = row.guild_id,
        };
    }
}
