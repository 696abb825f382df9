using Community.Guild.Data;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>Turns the replies of the team service into the game's own records. A reply without rows gives an empty list.</summary>
public static class GuildNetworkRequest
{
    public static List<DataGuild> ConvertData(IEnumerable<GuildListData>? teams) => [.. (teams ?? []).Select(static team => new DataGuild(team))];

    public static List<DataGuildMember> ConvertData(IEnumerable<GuildInfoMemberListData>? members) =>
        [.. (members ?? []).Select(static member => new DataGuildMember(member))];

    public static DataGuildInfo ConvertData(GuildInfoData team) => new(team);
}
