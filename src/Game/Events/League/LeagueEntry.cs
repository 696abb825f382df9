using Velmorra.Data;

namespace Velmorra.Events;

static class LeagueEntry
{
    /// <summary>Keeps what the server tells of the player in the running league. An answer without it changes nothing.</summary>
    public static bool Take(ResponsePacket_GetLeagueInfo reply, int level)
    {
        if (reply is not { league_info: { } league, user_league: { } user }) return false;
        // Where the device's clock is slow, the next league comes before the last one's end was noticed.
        if (PlayerDataManager.leagueEventData is { } last && last.league_id != league.id) PlayerDataManager.RewardAbleLeagueEventData ??= new(last);
        PlayerDataManager.leagueEventData = new(league.id, user.group_id, league.random_seed, level, user.tiara, reply.my_ranking, league.start_datetime, league.end_datetime);
        return true;
    }
}
