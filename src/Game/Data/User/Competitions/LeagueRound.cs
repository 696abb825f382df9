namespace Velmorra.Data;

/// <summary>A league level and the league that it belongs to. That league may be over when the player wins the level.</summary>
public sealed record LeagueRound(int League, int Number)
{
    /// <summary>The league level that the player plays next; null for a player who plays the main levels.</summary>
    public static LeagueRound? Next => PlayerDataManager.IsLeagueEnter()
        ? new(PlayerDataManager.leagueEventData?.league_id ?? 0, PlayerDataManager.LeagueLevel) : null;

    /// <summary>Whether a win in this round still counts: a league takes tiaras until its reward is claimed.</summary>
    public bool IsCounted => League != 0
        && (PlayerDataManager.leagueEventData?.league_id == League || PlayerDataManager.RewardAbleLeagueEventData?.league_id == League);
}
