namespace Velmorra.Data;

public sealed partial class TalentRewardAbleData
{
    /// <summary>A row in the final ranking of a talent show.</summary>
    public sealed class User
    {
        public int year;
        public int week_number;
        public int show_id;
        public int group_id;
        public string? nickname;
        public int is_season_pass;
        public int rank;
        public int uid;
        public int score;
        public int guild_logo;
        public string? guild_name;
        public int guild_id;
    }
}
