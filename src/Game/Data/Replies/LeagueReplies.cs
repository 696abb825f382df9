namespace Velmorra.Data;

public sealed class ResponsePacket_GetLeagueRank
{
    public PacketLeagueRank? league_ranking_info;

    public sealed class PacketLeagueRank
    {
        public int my_ranking;
        public List<RankInfo>? ranking_list;
    }
}

public sealed class ResponsePacket_GetLeagueRewardUserList
{
    public List<RankInfo>? ranking_list;

    // Nothing in the game calls this yet.

    /// <summary>Whether the player has a place in the finished league.</summary>
    public bool IsContainsPlayer() => ranking_list?.Exists(static row => row.uid == PlayerDataManager.UserID && row.rank != 0) == true;
}

/// <summary>
/// The reply to claiming a league's reward. The server also sends this reply after a new nickname or a saved album. The game
/// ignores the value then.
/// </summary>
public sealed class ResponseRacket_SetLeagueRankingReward
{
    public int is_reward;
}
