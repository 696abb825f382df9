using Community.Guild.Data;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>What the player may do with other members of the team. The server checks these rights too.</summary>
static class MemberRights
{
    public static bool IsLeader => Role == GuildMemberType.Leader;

    static GuildMemberType Role => (GuildMemberType)(MNTeam.IsLive ? MNTeam.Instance.myGuildData?.user_level ?? 0 : 0);

    /// <summary>Whether a role is that of the leader or a co-leader. Both can edit the team.</summary>
    public static bool IsAnyLeader(GuildMemberType? role) => role is GuildMemberType.Leader or GuildMemberType.SubLeader;

    /// <summary>
    /// Whether the player may remove a member. The leader may remove everybody else, and change their roles. Co-leaders may only remove
    /// plain members.
    /// </summary>
    public static bool CanAct(GuildInfoMemberListData member) => (GuildMemberType)member.user_level switch
    {
        GuildMemberType.Leader => false,
        GuildMemberType.SubLeader => IsLeader,
        _ => IsAnyLeader(Role),
    };
}
