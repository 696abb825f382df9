/*
 * Handles how players enter and leave teams, and reports their current team in replies to the
 * game. Create and Join make all their checks before they write a membership, then leave the
 * joining itself to Comings. At the server's events, such as a login or a level's end, Now lets
 * bots catch up before it reads the team. Begin prepares the first teams and then the bots' plans.
 */
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Guild.Net;
using Velmorra.Net;
using Velmorra.Server.Chat;
using Velmorra.Server.Levels;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>
/// Lets players found, join and leave teams. Also tells the game the player's team at each login and at each level's end.
/// </summary>
sealed class TeamMembership(Roster roster, TeamLife life, FirstTeams first) : TeamCalls(roster, life), IGreeter, ILevelGuest, IFarewell
{
    const int LevelsToCheer = 10;

    public override string Tables => Team.Table + TeamPlayer.Table + Plan.Table + Chance.Table;

    public override void Begin(Call call)
    {
        first.Found(call);
        TeamLife.Begin(call);
    }

    public override void AddTo(Routes routes)
    {
        Add(routes, "createGuild", Create);
        Add(routes, "joinGuild", Join);
        Add(routes, "leaveGuild", Leave);
    }

    public void Greet(ResponsePacket_Login reply, Call call) => reply.guild_id = Now(call);
    public void LevelBegins(ResponsePacket_GameStart reply, Call call) { }
    /// <summary>Tells the game which team the player is in. After some won levels, a bot congratulates the player in the chat.</summary>
    public void LevelEnds(RequestPacket_GameEnd packet, bool isFirstWin, ResponsePacket_GameEnd reply, Call call)
    {
        reply.guild_id = Now(call);
        // A first win with gid 20 brings a cheer. One with gid 25, a repeated win or a league game
        // doesn't.
        if (reply.guild_id != 0 && isFirstWin && packet is not RequestPacket_LeagueGameEnd && packet.gid % LevelsToCheer == 0)
            MateTalk.Address(call, reply.guild_id, Deed.Cheer, call.Player, packet.gid);
    }

    public void SayGoodbye(Call call)
    {
        // Only a membership counts as a team here, so nothing happens for a player who has merely
        // asked to join.
        if (Roster.Get(call, call.Player) is { Team: not 0 } member) Comings.Leave(call, member);
    }

    /// <summary>
    /// Catching up comes first, because it can answer the player's own request to join. The id then
    /// already names the new team; it is 0 without one.
    /// </summary>
    int Now(Call call)
    {
        Life.CatchUp(call);
        return TeamPlayer.TeamOf(call, call.Player);
    }

    CreateGuildData Create(TeamPacket packet, Call call)
    {
        var player = Roster.Get(call, call.Player);
        TeamForm.CheckName(packet.name);
        TeamForm.Check(packet, Math.Max(player.Level, 0));
        if (player.Team != 0) throw Refuse.InATeam;
        if (player.Level < Roster.LevelForTeams) throw Refuse.NotAllowed;
        int id = Team.Found(call, packet.name, packet.logo, (GuildTypeEnum)packet.type, packet.minimum_level, packet.comment, call.Now);
        Comings.Join(call, player, id, call.Now);
        // SetRole only updates an existing row, so the founder has to join first.
        TeamPlayer.SetRole(call, player.Uid, id, GuildMemberType.Leader);
        TeamLife.Begin(call, id, call.Now, grows: true);
        // The team is read again so that its count includes the founder.
        var team = Team.Get(call, id);
        // The player's record dates from before the founding and still has no team, but Fill takes
        // only the score from it.
        return Fill(new CreateGuildData { updated_at = Date(team.Updated), created_at = Date(team.Created) }, team, [player]);
    }

    CommonChatData Join(TeamPacket packet, Call call)
    {
        var team = Team.Get(call, packet.guild_id);
        var player = Roster.Get(call, call.Player);
        if (player.Team != 0) throw Refuse.InATeam;
        if (TeamPlayer.Status(call, player.Uid, team.Id) == GuildJoinStatus.BAN) throw Refuse.Removed;
        // The higher limit decides. If teams start at level 21, a team's minimum of 5 still
        // requires 21, and a minimum of 40 requires 40.
        if (player.Level < Math.Max(team.MinimumLevel, Roster.LevelForTeams)) throw Refuse.NotAllowed;
        if (team.IsFull) throw Refuse.Full;
        // Due messages of bots come first, because they belong to the time before the player joined.
        Life.CatchUp(call, team.Id);
        // A private team only receives a request, which is answered later. Any other type takes
        // the player in at once.
        return Told(team.Type == GuildTypeEnum.Type_Private ? Comings.Ask(call, player, team.Id, call.Now) : Comings.Join(call, player, team.Id, call.Now));
    }

    /// <summary>
    /// Member refuses the request if the player isn't in the given team.
    /// </summary>
    CommonChatData Leave(TeamPacket packet, Call call) => Told(Comings.Leave(call, Member(call, packet.guild_id, call.Player)));
}
