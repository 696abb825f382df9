using Velmorra.Data;
using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>The team in a player's row of a ranking.</summary>
static class TeamInRankings
{
    /// <summary>
    /// The logo and name of the team in a player's row; 0 and null without a team. The player's own row shows the team that the device
    /// knows, since the server's lists may still name an earlier one.
    /// </summary>
    public static (int Logo, string? Name) Of(RankInfo row, bool isMine)
    {
        var team = !isMine ? row : HomeNeeds.Team.Own ?? (row.guild_id == PlayerDataManager.guild_id ? row : null);
        return team is { guild_id: not 0 } ? (team.guild_logo, team.guild_name) : (0, null);
    }

    /// <summary>The team that a tap on the row shows; 0 for none.</summary>
    public static int IdOf(RankInfo? row, bool isMine) => isMine ? PlayerDataManager.guild_id : row?.guild_id ?? 0;
}
