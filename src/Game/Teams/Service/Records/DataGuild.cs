using Velmorra.Data;
using Velmorra.Guild.Net;

namespace Community.Guild.Data;

/// <summary>A team as the game keeps it.</summary>
public interface IDataGuild
{
    string Name { get; set; }
    int UniqueID { get; set; }

    /// <summary>The number of the logo, from 1.</summary>
    int Logo { get; set; }

    /// <summary>A <see cref="GuildTypeEnum"/>.</summary>
    int Type { get; set; }
    int MinimumLevel { get; set; }
    int MaxMember { get; set; }
    int MemberCnt { get; set; }
    int GuildScore { get; set; }
    string Comment { get; set; }

    /// <summary>
    /// When the team was last changed, and (below) when it was founded. Both stay empty, because lists of teams don't include these times.
    /// </summary>
    string Updatedat { get; set; }
    string CreatedAt { get; set; }
}

public sealed class DataGuild : IDataGuild
{
    public DataGuild() { }

    /// <summary>Makes the record from a row in a list of teams. The row also contains the state of the player's request to join.</summary>
    public DataGuild(GuildListData row) : this((TeamData)row) => JoinStatus = (GuildJoinStatus)row.join_status;

    public DataGuild(TeamData team)
    {
        (Name, UniqueID, Logo, Type) = (team.name, team.guild_id, team.logo, team.type);
        (MemberCnt, MinimumLevel, GuildScore, Comment) = (team.user_count, team.minimum_level, team.guild_score, team.comment);
    }

    public string Name { get; set; } = "";
    public int UniqueID { get; set; }
    public int Logo { get; set; }

    /// <summary>
    /// The maximum number of members in the design data when this record was made. The team screens use <see cref="TeamSize.Most"/>
    /// instead.
    /// </summary>
    public int MaxMember { get; set; } = GetMaxMember;
    public int MemberCnt { get; set; }
    public int MinimumLevel { get; set; }
    public int GuildScore { get; set; }
    public string Comment { get; set; } = "";
    public int Type { get; set; }
    public GuildJoinStatus JoinStatus { get; set; }
    public string Updatedat { get; set; } = "";
    public string CreatedAt { get; set; } = "";

    public static int GetMaxMember => OptionDataManager.Default_Max_Guild_User_Count;
}
