using Community.Guild.Data;
using Velmorra.Engine.Storage;
using Velmorra.Guild.Net;
using Velmorra.Server.Chat;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>Lets players ask to join, join and leave teams. Each change is announced to the team in a notice about the player.</summary>
static class Comings
{
    /// <summary>Asks a closed team to let a player in. Repeating the request changes nothing.</summary>
    public static ChatMessage Ask(Call call, Member player, int team, long at)
    {
        var notice = Notice(player, team, ChatMessageType.REQ_JOIN);
        if (TeamPlayer.Status(call, player.Uid, team) == GuildJoinStatus.REQUEST) return notice;
        TeamPlayer.Set(call, player.Uid, team, GuildJoinStatus.REQUEST, at);
        return Tell(call, notice, at);
    }

    public static ChatMessage Join(Call call, Member player, int team, long at)
    {
        TeamPlayer.EndRequests(call, player.Uid);
        TeamPlayer.Set(call, player.Uid, team, GuildJoinStatus.ACCEPT, at);
        MateTalk.Introduce(call, player, team, at);
        if (!player.IsPerson) Mates.HelpOnArrival(call, team, at);
        return Tell(call, Notice(player, team, ChatMessageType.JOIN), at);
    }

    public static ChatMessage Reject(Call call, Member player, int team)
    {
        TeamPlayer.Set(call, player.Uid, team, GuildJoinStatus.REJECT, call.Now);
        return Tell(call, Notice(player, team, ChatMessageType.JOIN_REJECT), call.Now);
    }

    /// <summary>Withdraws a request that nobody has answered. It disappears for members who have the chat open.</summary>
    public static void Withdraw(Call call, Member player, int team, long at)
    {
        if (TeamPlayer.Status(call, player.Uid, team) != GuildJoinStatus.REQUEST) return;
        TeamPlayer.Set(call, player.Uid, team, GuildJoinStatus.LEAVE, at);
        Notice(player, team, ChatMessageType.JOIN_REJECT).Whisper(call, at);
    }

    public static ChatMessage Remove(Call call, Member member)
    {
        TeamPlayer.Set(call, member.Uid, member.Team, GuildJoinStatus.BAN, call.Now);
        return Tell(call, Notice(member, member.Team, ChatMessageType.BAN), call.Now);
    }

    /// <summary>
    /// Removes a member who leaves from the team. If the leader leaves, somebody else becomes leader. If nobody is left, the team ends.
    /// </summary>
    public static ChatMessage Leave(Call call, Member member)
    {
        TeamPlayer.Set(call, member.Uid, member.Team, GuildJoinStatus.LEAVE, call.Now);
        var notice = Tell(call, Notice(member, member.Team, ChatMessageType.LEAVE), call.Now);
        if (TeamPlayer.Heir(call, member.Team) is not { } heir) Team.End(call, member.Team);
        else if (member.Role == GuildMemberType.Leader) TeamPlayer.SetRole(call, heir, member.Team, GuildMemberType.Leader);
        return notice;
    }

    /// <summary>
    /// Stores a notice, and sends it to members who have the chat open. Only the last notice about each player is kept. Otherwise, a player
    /// who joins and leaves all day would fill the chat.
    /// </summary>
    static ChatMessage Tell(Call call, ChatMessage notice, long at)
    {
        call.Data.Execute("delete from chat_message where team = @0 and uid = @1 and type between @2 and @3",
            notice.Team, notice.Uid, (int)ChatMessageType.REQ_JOIN, (int)ChatMessageType.JOIN_REJECT);
        return notice.Add(call, at);
    }

    static ChatMessage Notice(Member about, int team, ChatMessageType type) =>
        new(team, about.Uid, about.Name, type, "", Json.Write(new ChatDataExtraParam { memberID = about.Uid, memberName = about.Name }));
}
