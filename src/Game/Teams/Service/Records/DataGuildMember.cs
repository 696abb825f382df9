using Velmorra.Guild.Net;

namespace Community.Guild.Data;

/// <summary>A member of a team, as the game keeps it.</summary>
public interface IDataGuildMember
{
    string Name { get; set; }

    /// <summary>The level that the member has reached.</summary>
    int Level { get; set; }

    /// <summary>How many lives the member has sent to others.</summary>
    int Help { get; set; }

    /// <summary>The member's role. 0 if the game doesn't know the role.</summary>
    GuildMemberType Type { get; set; }
}

public sealed class DataGuildMember : IDataGuildMember
{
    public DataGuildMember() { }

    public DataGuildMember(GuildInfoMemberListData row)
    {
        (Name, UID, Level, Help, ProfileImage) = (row.nickname, row.uid, row.gid, row.assist_count, row.user_pic);
        if (Enum.IsDefined((GuildMemberType)row.user_level)) Type = (GuildMemberType)row.user_level;
    }

    public string Name { get; set; } = "";
    public int UID { get; set; }
    public int Level { get; set; }
    public int ProfileImage { get; set; }
    public int Help { get; set; }
    public GuildMemberType Type { get; set; }
}
