using Velmorra.Data;

namespace Velmorra.Events;

static class LeagueEntry
{
    /// <summary>
    /// Stores the running league and the player's entry in it. Returns false and changes nothing if the reply lacks either.
    /// </summary>
    /// <param name="reply">The server's reply to a player who is in the league, or has just asked to enter it.</param>
    /// <param name="isEntering">Whether the player has just asked to enter the league.</param>
    public static bool Take(ResponsePacket_GetLeagueInfo reply, bool isEntering)
    {
        if (reply is not { league_info: { } league, user_league: { } user }) return false;
        // With a slow clock, the game may not have noticed the end of the last league. Keeps that league, so that the player can claim its
        // prize.
        if (PlayerDataManager.leagueEventData is { } last && last.league_id != league.id) PlayerDataManager.RewardAbleLeagueEventData ??= new(last);
        int level = isEntering ? PlayerDataManager.LeagueLevel : user.level;
        PlayerDataManager.leagueEventData = new(
            league.id, user.group_id, league.random_seed, level, user.tiara, reply.my_ranking, league.start_datetime, league.end_datetime);
        PlayerDataManager.TakeLeagueRound(league.id, user.level, isEntering);
        return true;
    }
}
