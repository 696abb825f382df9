/*
 * Holds the replies about the talent show's rankings and its reward; the ranking lists start
 * empty, so a reply without one can still be enumerated.
 */
namespace Velmorra.Data;

public sealed class ResponsePacket_TalentShowRank
{
    public TalentRankingInfo talentRankingInfo = new();

    public sealed class TalentRankingInfo
    {
        public int my_ranking;
        public List<RankInfo> ranking_list = [];
        public int expire_timestamp;
        public int remain_time;
    }
}

public sealed class ResponsePacket_TalentShowRewardUserList
{
    public List<RankInfo> ranking_list = [];
}

public sealed class ResponsePacket_SetTalentShowRankingReward
{
    public int is_reward;
}
