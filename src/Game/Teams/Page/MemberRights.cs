using Community.Guild.Data;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>What the player may do with other members of the own team. The server decides again.</summary>
static class MemberRights
{
    public static bool IsLeader => Role == GuildMemberType.Leader;

    static GuildMemberType Role => (GuildMemberType)(MNTeam.IsLive ? MNTeam.Instance.myGuildData?.user_level ?? 0 : 0);

    /// <summary>Both kinds of leaders edit the team.</summary>
    public static bool IsAnyLeader(GuildMemberType? role) => role is GuildMemberType.Leader or GuildMemberType.SubLeader;

    /// <summary>Nobody acts on the leader, and co-leaders leave each other alone.</summary>
    public static bool CanAct(GuildInfoMemberListData member) => (GuildMemberType)member.user_level switch
    {
        GuildMemberType.Leader => false,
        GuildMemberType.SubLeader => IsLeader,
        _ => IsAnyLeader(Role),
    };
}
