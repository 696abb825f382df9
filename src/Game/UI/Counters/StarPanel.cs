/*
 * Ties BalancePanel to the player's stars; Build returns the CounterFrame, so callers can still
 * change its tap.
 */
using Velmorra.Data;

namespace Velmorra.UI;

public sealed class StarPanel() : BalancePanel("Icon_Star", PlayerDataManager.EventType.StarChanged)
{
    protected override int Balance => PlayerDataManager.Star;

    public static CounterFrame Build(Action? openLevel) => new StarPanel().Framed(openLevel);
}
