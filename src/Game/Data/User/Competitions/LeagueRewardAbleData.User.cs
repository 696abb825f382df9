namespace Velmorra.Data;

public sealed partial class LeagueRewardAbleData
{
    /// <summary>A row in the final ranking of a league.</summary>
    public sealed class User
    {
        public int league_id;
        public int group_id;
        public int rank;
        public int uid;
        public string? nickname;
        public int is_season_pass;
        public int score;
        public int guild_logo;
        public string? guild_name;
        public int guild_id;
    }
}
