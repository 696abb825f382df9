namespace Velmorra.Data;

public sealed partial class ResponsePacket_Login
{
    public sealed class talentShowState
    {
        public UserTalentShow? user_talent_show;
        public int start_timestamp;
        public int expire_timestamp;
        public int remain_time;
        public int my_ranking;

        /// <summary>The final ranking of a finished show whose reward the player hasn't claimed.</summary>
        public List<TalentRewardAbleData.User>? not_reward_ranking_list;
    }

    public sealed class leagueState
    {
        public ResponsePacket_GetLeagueInfo.UserLeague? user_league;
        public int my_ranking;

        /// <summary>The final ranking of a finished league whose reward the player hasn't claimed.</summary>
        public List<LeagueRewardAbleData.User>? not_reward_ranking_list;
    }
}
