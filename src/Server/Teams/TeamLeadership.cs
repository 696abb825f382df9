/*
 * Carries out the requests that need a role in the team. Each handler first calls Leader, which
 * refuses players whose role is too low, then checks the target, and only then changes anything.
 * Joining, rejecting and removing are left to Comings, whose notice goes back in the reply.
 * Changes to the team or to roles are announced through Tell instead.
 */
using Community.Guild.Data;
using Velmorra.Guild.Net;
using Velmorra.Server.Chat;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>Handles what leaders and co-leaders do: change the team, let players in, remove members and give roles.</summary>
sealed class TeamLeadership(Roster roster, TeamLife life) : TeamCalls(roster, life)
{
    public override void AddTo(Routes routes)
    {
        Add(routes, "modifyGuild", Modify);
        Add(routes, "acceptJoinUser", Accept);
        Add(routes, "rejectJoinUser", Reject);
        Add(routes, "banGuildUser", Remove);
        Add(routes, "setUserCoLeader", (packet, call) => SetRole(packet, call, GuildMemberType.SubLeader));
        Add(routes, "setUserNormal", (packet, call) => SetRole(packet, call, GuildMemberType.Member));
    }

    /// <summary>
    /// Roles are compared by their numbers, so GuildMemberType must rise from member to co-leader
    /// to leader. Players outside the team are already refused by Member.
    /// </summary>
    Member Leader(Call call, int team, GuildMemberType lowest)
    {
        var member = Member(call, team, call.Player);
        return member.Role >= lowest ? member : throw Refuse.NotAllowed;
    }

    ModifyGuildData Modify(TeamPacket packet, Call call)
    {
        var leader = Leader(call, packet.guild_id, GuildMemberType.SubLeader);
        var team = Team.Get(call, packet.guild_id);
        // With a leader at level 30 and a stored minimum of 40, a new minimum of 40 still passes,
        // but 41 doesn't. So a co-leader of a lower level can edit the comment without lowering
        // the minimum.
        TeamForm.Check(packet, Math.Max(leader.Level, team.MinimumLevel));
        team = team with { Logo = packet.logo, Type = (GuildTypeEnum)packet.type, MinimumLevel = packet.minimum_level, Comment = packet.comment };
        team.Store(call);
        Tell(call, leader);
        return Fill(new ModifyGuildData { created_at = Date(team.Created) }, team, Roster.In(call, team.Id));
    }

    CommonChatData Accept(TeamPacket packet, Call call)
    {
        Leader(call, packet.guild_id, GuildMemberType.SubLeader);
        // Somebody who is already in this team isn't refused here but by a later check, because
        // their status is no longer REQUEST.
        if (TeamPlayer.TeamOf(call, packet.target_uid) is not 0 and var other && other != packet.guild_id) throw Refuse.InATeam;
        if (Team.Get(call, packet.guild_id).IsFull) throw Refuse.Full;
        return Told(Comings.Join(call, Applicant(packet, call), packet.guild_id, call.Now));
    }

    CommonChatData Reject(TeamPacket packet, Call call)
    {
        Leader(call, packet.guild_id, GuildMemberType.SubLeader);
        return Told(Comings.Reject(call, Applicant(packet, call), packet.guild_id));
    }

    /// <summary>
    /// Both answers to a request depend on this check, so a request that was withdrawn or answered
    /// meanwhile can't be answered again.
    /// </summary>
    Member Applicant(TeamPacket packet, Call call) =>
        TeamPlayer.Status(call, packet.target_uid, packet.guild_id) == GuildJoinStatus.REQUEST ? Roster.Get(call, packet.target_uid) : throw Refuse.NoRequest;

    CommonChatData Remove(TeamPacket packet, Call call)
    {
        var leader = Leader(call, packet.guild_id, GuildMemberType.SubLeader);
        var member = Member(call, packet.guild_id, packet.uid);
        // The role must be strictly lower: co-leaders can remove only ordinary members, and nobody
        // can remove themselves. The target is in uid here, while the other requests use
        // target_uid.
        return member.Role < leader.Role ? Told(Comings.Remove(call, member)) : throw Refuse.NotAllowed;
    }

    object SetRole(TeamPacket packet, Call call, GuildMemberType role)
    {
        var leader = Leader(call, packet.guild_id, GuildMemberType.Leader);
        var member = Member(call, packet.guild_id, packet.target_uid);
        // This also stops leaders from changing their own role, which would leave the team without
        // a leader.
        if (member.Role == GuildMemberType.Leader) throw Refuse.NotAllowed;
        // The target isn't counted. Giving the role again to one of three co-leaders finds 2
        // helpers and passes, while a fourth co-leader finds 3 and is refused.
        int helpers = Roster.In(call, packet.guild_id).Count(other => other.Role == GuildMemberType.SubLeader && other != member);
        if (role == GuildMemberType.SubLeader && helpers >= Team.CoLeaders) throw Refuse.NotAllowed;
        TeamPlayer.SetRole(call, member.Uid, packet.guild_id, role);
        Tell(call, leader);
        return new object();
    }

    static void Tell(Call call, Member leader) =>
        new ChatMessage(leader.Team, leader.Uid, leader.Name, ChatMessageType.TEAM_CHANGED, "", "{}").Whisper(call, call.Now);
}
