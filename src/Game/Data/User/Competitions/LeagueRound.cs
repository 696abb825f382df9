namespace Velmorra.Data;

/// <summary>A league's level, as the player has chosen it. By the time it is won its league may be over, and the next one have begun.</summary>
public sealed record LeagueRound(int League, int Number)
{
    /// <summary>What the player plays next; null on the road.</summary>
    public static LeagueRound? Next => PlayerDataManager.IsLeagueEnter()
        ? new(PlayerDataManager.leagueEventData?.league_id ?? 0, PlayerDataManager.LeagueLevel) : null;

    /// <summary>Its league takes tiaras until the prize is claimed.</summary>
    public bool IsCounted => League != 0
        && (PlayerDataManager.leagueEventData?.league_id == League || PlayerDataManager.RewardAbleLeagueEventData?.league_id == League);
}
