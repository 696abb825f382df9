using Community.Guild.Data;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>What the player may do with other members of the own team. The server decides again.</summary>
static class MemberRights
{
    public static bool IsLeader => Role == GuildMemberType.Leader;
    public static bool IsAnyLeader => Role is GuildMemberType.Leader or GuildMemberType.SubLeader;

    static GuildMemberType Role => (GuildMemberType)(MNTeam.IsLive ? MNTeam.Instance.myGuildData?.user_level ?? 0 : 0);

    /// <summary>Nobody acts on the leader, and co-leaders leave each other alone.</summary>
    public static bool CanAct(GuildInfoMemberListData member) => (GuildMemberType)member.user_level switch
    {
        GuildMemberType.Leader => false,
        GuildMemberType.SubLeader => IsLeader,
        _ => IsAnyLeader,
    };
}
