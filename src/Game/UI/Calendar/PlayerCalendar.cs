using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.UI;

/// <summary>Answers what the player's record needs to know about time.</summary>
public sealed class PlayerCalendar : IPlayerCalendar
{
    public double VersionLeagueSeconds => MNTimer.GetVersionLeagueTimer();
    public double LeagueSeconds => MNTimer.GetLeagueTimer();

    public void AddTick(Action handler) => TickTimeManager.AddEvent(handler);
}
