using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// A row of any ranking, of players or of teams. Values that most rows don't have are sent only where they are set: rankings can be long.
/// </summary>
public sealed class RankInfo
{
    public int uid;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public bool is_season_pass;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public ResponsePacket_GetLeagueInfo.UserLeague? league_info;
    public string? nickname;
    public int rank;
    public int score;
    public int guild_logo;
    public string? guild_name;
    public int guild_id;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int user_count;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int max_count;

    public RankInfo() { }

    public RankInfo(
        int uid, bool is_season_pass, ResponsePacket_GetLeagueInfo.UserLeague? league_info, string? nickname, int rank,
        int score, int guild_logo, string? guild_name, int guild_id, int user_count, int max_count)
    {
        this.uid = uid;
        this.is_season_pass = is_season_pass;
        this.league_info = league_info;
        this.nickname = nickname;
        this.rank = rank;
        this.score = score;
        this.guild_logo = guild_logo;
        this.guild_name = guild_name;
        this.guild_id = guild_id;
        this.user_count = user_count;
        this.max_count = max_count;
    }
}
