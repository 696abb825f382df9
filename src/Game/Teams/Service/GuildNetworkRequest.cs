using Community.Guild.Data;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

public static class GuildNetworkRequest
{
    /// <summary>What the service lists, as the game shows it. A reply without rows is an empty list.</summary>
    public static List<DataGuild> ConvertData(IEnumerable<GuildListData>? teams) => [.. (teams ?? []).Select(static team => new DataGuild(team))];
}
