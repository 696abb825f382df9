using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>The running league, and the player in it.</summary>
public sealed class ResponsePacket_GetLeagueInfo
{
    public LeagueInfo? league_info;
    public UserLeague? user_league;
    public int my_ranking;

    public sealed class LeagueInfo
    {
        public int id;
        public int max_level;
        public int league_max_user_count;

        /// <summary>
        /// Decides which levels the league plays. The game doesn't read this value, but the same one in
        /// <see cref="SpecLeague.random_seed"/>.
        /// </summary>
        public int random_seed;
        public string? start_datetime;
        public string? end_datetime;
    }

    /// <summary>A player's place in the league. In rankings, some of these fields are left out.</summary>
    public sealed class UserLeague
    {
        public int league_id;
        [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int group_id;
        [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int rank;
        public int uid;
        public string? nickname;
        [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int level;
        public int tiara;
    }
}
