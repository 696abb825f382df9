/*
 * Gives the shared ranking slot the look of the league, and a template that builds such rows.
 */
using Velmorra.Engine;

namespace Velmorra.Events;

sealed class LeagueRankingSlot() : EventRankingSlot(RankLook.League)
{
    public static readonly Template Template = new(nameof(LeagueRankingSlot), static () => new LeagueRankingSlot().Build());
}
