using Community.Guild.Data;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>What the service tells, as the game keeps it. A reply without rows is an empty list.</summary>
public static class GuildNetworkRequest
{
    public static List<DataGuild> ConvertData(IEnumerable<GuildListData>? teams) => [.. (teams ?? []).Select(static team => new DataGuild(team))];

    public static List<DataGuildMember> ConvertData(IEnumerable<GuildInfoMemberListData>? members) => [.. (members ?? []).Select(static member => new DataGuildMember(member))];

    public static DataGuildInfo ConvertData(GuildInfoData team) => new(team);
}
