using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>Rankings of all players and teams, of the talent show and of the league.</summary>
public static partial class NetworkRequest
{
    /// <summary>Asks for the ranking, and keeps the reply in <see cref="PlayerDataManager"/> for the screens that show it.</summary>
    /// <param name="onEndAction">Called in any case: when a new ranking has come, and also when the old one stays.</param>
    public static void RequestGetGlobalRank(Action? onEndAction)
    {
        if (!CanAsk) onEndAction?.Invoke();
        else Ask<ResponPacket_GlobalRank>("game/getGlobalRankingInfo", new(), reply =>
        {
            PlayerDataManager.globalRank = reply;
            reply.Sort();
            // The rank is kept even if no screen shows the ranking yet: a won level moves the player up from this rank.
            PlayerDataManager.myRankIdx = reply.globalRankingInfo?.ranking_list.Find(static row => row.uid == PlayerDataManager.UserID)?.rank ?? 0;
            onEndAction?.Invoke();
        }, onEndAction);
    }

    /// <inheritdoc cref="RequestGetGlobalRank"/>
    public static void RequestGetTeamRank(Action? onEndAction)
    {
        if (!CanAsk) onEndAction?.Invoke();
        else Ask<ResponPacket_GuildRank>("guild/getGuildGlobalRankingInfo",
            new RequestPacket_GuildGlobalRank { guild_id = PlayerDataManager.guild_id }, reply =>
        {
            PlayerDataManager.guildRank = reply;
            onEndAction?.Invoke();
        }, onEndAction, isPlain: true);
    }

    public static void RequestGetTalentShowRank(Action<ResponsePacket_TalentShowRank>? onSuccess, Action? onFail)
    {
        if (!CanAsk) return;
        if (PlayerDataManager.talentEventData is not { } show) onFail?.Invoke();
        else Ask("game/getTalentRankingInfo",
            new RequestPacket_TalentShowRank { year = show.year, week_number = show.week, show_id = show.show_id }, onSuccess, onFail);
    }

    public static void RequestGetTalentRewardUserList(TalentRewardAbleData data, Action<ResponsePacket_TalentShowRewardUserList>? onSuccess, Action? onFail) =>
        Ask("game/getTalentRewardUserList", Show(data.year, data.week_number, data.show_id, data.group_id), onSuccess, onFail);

    public static void RequestSetTalentRankingReward(
        int year, int week, int show_id, int group_id, Action<ResponsePacket_SetTalentShowRankingReward>? onSuccess, Action? onFail) =>
        Ask("game/setTalentRankingReward", Show(year, week, show_id, group_id), onSuccess, onFail);

    public static void RequestGetLeagueRank(Action<ResponsePacket_GetLeagueRank>? onSuccess, Action? onFail)
    {
        if (!CanAsk) return;
        if (PlayerDataManager.leagueEventData == null) onFail?.Invoke();
        else Ask("league/getLeagueRankingInfo", new(), onSuccess, onFail);
    }

    public static void RequestGetLeagueRewardUserList(int league_id, int group_id, Action<ResponsePacket_GetLeagueRewardUserList>? onSuccess, Action? onFail) =>
        Ask("league/getRewardUserList", new RequestPacket_LeagueRewardUsers { league_id = league_id, group_id = group_id }, onSuccess, onFail);

    public static void RequestGetLeagueInfo(Action<ResponsePacket_GetLeagueInfo>? onSuccess, Action? onFail) =>
        Ask("league/getLeagueInfo", new(), onSuccess, onFail);

    public static void RequestSetLeagueRankingReward(int league_id, int group_id, Action<ResponseRacket_SetLeagueRankingReward>? onSuccess, Action? onFail) =>
        Ask("league/setRankingReward", new RequestPacket_LeagueRewardUsers { league_id = league_id, group_id = group_id }, onSuccess, onFail);

    static RequestPacket_TalentShowRewardUserList Show(int year, int week, int show_id, int group_id) =>
        new() { year = year, week_number = week, show_id = show_id, group_id = group_id };
}
