using Velmorra.Guild.Net;

namespace Community.Guild.Data;

/// <summary>A team as the lists show it.</summary>
public sealed class DataGuild(GuildListData row)
{
    public string Name { get; } = row.name;
    public int UniqueID { get; } = row.guild_id;
    public int Logo { get; } = row.logo;
    public int MemberCnt { get; } = row.user_count;
    public int MinimumLevel { get; } = row.minimum_level;
    public int GuildScore { get; } = row.guild_score;
    public string Comment { get; } = row.comment;
    public int Type { get; } = row.type;
    public GuildJoinStatus JoinStatus { get; } = (GuildJoinStatus)row.join_status;
}
