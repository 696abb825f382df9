/*
 * Gives the shared ranking slot the look of the talent show, and a template that builds such rows.
 */
using Velmorra.Engine;

namespace Velmorra.Events;

sealed class TalentShowRankingSlot() : EventRankingSlot(RankLook.TalentShow)
{
    public static readonly Template Template = new(nameof(TalentShowRankingSlot), static () => new TalentShowRankingSlot().Build());
}
