using System.Globalization;
using Velmorra.Guild.Net;
using Velmorra.Server.Chat;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>
/// The common part of the services for teams. Before each answer, bots join teams and answer requests to join, as far as this is due.
/// </summary>
abstract class TeamCalls(Roster roster, TeamLife life) : Service
{
    protected Roster Roster => roster;
    protected TeamLife Life => life;

    protected void Add(Routes routes, string name, Func<TeamPacket, Call, object> answer) => routes.AddSigned($"guild/{name}", AfterLife(answer));

    /// <summary>Adds a path for requests with the login's token instead of the signed token.</summary>
    protected void AddPlain<TPacket>(Routes routes, string name, Func<TPacket, Call, object> answer) => routes.Add($"guild/{name}", AfterLife(answer));

    protected Member Member(Call call, int team, int uid)
    {
        Team.Get(call, team);
        return Roster.In(call, team).Find(member => member.Uid == uid) ?? throw Refuse.NoMember;
    }

    /// <summary>Fills in the data that all descriptions of a team contain.</summary>
    protected static T Fill<T>(T data, Team team, IEnumerable<Member> members) where T : TeamData
    {
        (data.guild_id, data.name, data.logo, data.type, data.minimum_level, data.user_count, data.comment) =
            (team.Id, team.Name, team.Logo, (int)team.Type, team.MinimumLevel, team.Count, team.Comment);
        data.guild_score = members.Sum(static member => member.Score);
        return data;
    }

    protected static string Date(long seconds) =>
        DateTimeOffset.FromUnixTimeSeconds(seconds).ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    /// <summary>
    /// The part of a reply with a notice for the team's chat. The game passes the notice on to the chat service, which already has it.
    /// </summary>
    protected static CommonChatData Told(ChatMessage notice) => new()
    {
        chat_data = new()
        {
            app_id = $"{Access.AccessService.Application}", channel_id = $"{notice.Team}", uid = notice.Uid, name = notice.Name,
            message = notice.Text, message_type = (int)notice.Type,
            extra_param = new() { memberID = notice.Uid, memberName = notice.Name },
        },
    };

    Func<TPacket, Call, object> AfterLife<TPacket>(Func<TPacket, Call, object> answer) => (packet, call) =>
    {
        life.CatchUp(call);
        if (packet is TeamPacket { guild_id: not 0 and var team }) life.Gather(call, team);
        return answer(packet, call);
    };
}
