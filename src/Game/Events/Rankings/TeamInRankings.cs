using Velmorra.Data;
using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>The team in a player's row of a ranking.</summary>
static class TeamInRankings
{
    /// <summary>No logo and no name for who has none. Lists may name a team that the player has left since.</summary>
    public static (int Logo, string? Name) Of(RankInfo row, bool isMine)
    {
        var team = !isMine ? row : HomeNeeds.Team.Own ?? (row.guild_id == PlayerDataManager.guild_id ? row : null);
        return team is { guild_id: not 0 } ? (team.guild_logo, team.guild_name) : (0, null);
    }

    /// <summary>Where a tap on the row leads; 0 for nowhere.</summary>
    public static int IdOf(RankInfo? row, bool isMine) => isMine ? PlayerDataManager.guild_id : row?.guild_id ?? 0;
}
