namespace Velmorra.Data;

/// <summary>The shared one-second tick and the countdowns of the league.</summary>
public interface IPlayerCalendar
{
    void AddTick(Action handler) { }

    /// <summary>Seconds left of the league that this version plays in; 0 or less if none is running.</summary>
    double VersionLeagueSeconds => 0;

    /// <summary>Seconds left of the league that the player has entered; 0 or less if there is none, or it is over.</summary>
    double LeagueSeconds => 0;
}
