using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.UI;

/// <summary>What the player's record asks about time.</summary>
public sealed class PlayerCalendar : IPlayerCalendar
{
    public double VersionLeagueSeconds => MNTimer.GetVersionLeagueTimer();
    public double LeagueSeconds => MNTimer.GetLeagueTimer();

    public void AddTick(Action handler) => TickTimeManager.AddEvent(handler);
}
