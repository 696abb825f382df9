using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Events;

/// <summary>What rankings ask of the player's team.</summary>
static class TeamInRankings
{
    /// <summary>The player's own team, which the device knows sooner than the server's lists; null without one.</summary>
    public static RankInfo? Own => null;

    /// <summary>Beside a row, the way to the team that is named there.</summary>
    public static void ShowBubble(Rect row, int guild_id) { }
}
