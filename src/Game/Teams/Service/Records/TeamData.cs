namespace Velmorra.Guild.Net;

/// <summary>The data that all descriptions of a team contain.</summary>
public abstract class TeamData
{
    public int guild_id;
    public string name = "";

    /// <summary>The number of the logo, from 1.</summary>
    public int logo;

    /// <summary>A <see cref="GuildTypeEnum"/>.</summary>
    public int type;
    public int minimum_level, user_count, guild_score;
    public string comment = "";
}

public class GuildListData : TeamData
{
    /// <summary>A <see cref="Community.Guild.Data.GuildJoinStatus"/>.</summary>
    public int join_status;
}

public sealed class SearchGuildData : GuildListData;

public sealed class CreateGuildData : TeamData
{
    public string? updated_at, created_at;
}

public sealed class ModifyGuildData : TeamData
{
    public string? created_at;
}

public sealed class GuildInfoData
{
    public GuildInfoInfoData info = new();
    public List<GuildInfoMemberListData> member_list = [];
}

public sealed class GuildInfoInfoData : TeamData
{
    public string? updated_at, created_at;

    /// <summary>1 if the team counts as active, otherwise 0. For our own server, a team with many members is active.</summary>
    public int activity;
}

public class GuildUserListData
{
    public string nickname = "";

    /// <summary>The level that the member has reached.</summary>
    public int gid;

    /// <summary>How many lives the member has sent to others.</summary>
    public int assist_count;

    /// <summary>The role: a <see cref="Community.Guild.Data.GuildMemberType"/>.</summary>
    public int user_level;
}

public sealed class GuildInfoMemberListData : GuildUserListData
{
    public int uid, user_pic, tiara, is_season_pass;
}
